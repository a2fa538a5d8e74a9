/*
 * Checks how BundleRequest downloads, resumes, verifies and keeps bundles, against a FileServer in
 * the same process. Most tests go through Load, which runs one request to its end, compares its
 * error flags and returns the bytes. Calls within a test share one Folder, so a later Load meets
 * whatever an earlier one left there. The server's Asked list then shows which requests really
 * went out and from which byte.
 */
using System.Security.Cryptography;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class BundleRequestTests : GameTest
{
    readonly FileServer _server = new();
    readonly byte[] _bytes = new byte[300_000];
    readonly string _hash;

    public BundleRequestTests()
    {
        Random.Shared.NextBytes(_bytes);
        _hash = Convert.ToHexStringLower(SHA256.HashData(_bytes));
        _server.Files["ui/shop"] = _bytes;
    }

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_bundle_is_downloaded_once_for_its_hash()
    {
        Assert.Equal(_bytes, Load(_hash));
        Assert.Equal(_bytes, Load(_hash));
        Assert.Single(_server.Asked);
    }

    [Fact]
    public void Without_a_hash_it_is_downloaded_every_time()
    {
        Load(null);
        Load(null);
        Assert.Equal(2, _server.Asked.Count);
    }

    [Fact]
    public void A_broken_download_goes_on_where_it_stopped()
    {
        // The server clears BreakAfter after one answer, so the second Load gets the rest
        // unbroken. How many of the 200,000 bytes arrive before the break is not fixed, so the
        // pattern accepts any start but 0.
        _server.BreakAfter = 200_000;
        Assert.Null(Load(_hash, error: "network"));
        Assert.Equal(_bytes, Load(_hash));
        Assert.Matches("^ui/shop from [1-9]", _server.Asked[1]);
    }

    [Theory]
    [InlineData(1000)]
    [InlineData(300_000)]
    [InlineData(400_000)]
    public void A_part_that_was_written_badly_is_fetched_anew(int length)
    {
        // The zeros stand in for a part shorter than, as long as and longer than the 300,000
        // bytes. Going on from 300,000 or 400,000 would get a 416 from the server, and going on
        // from 1000 would give a wrong hash.
        Directory.CreateDirectory(Path.Combine(Folder, "bundles"));
        File.WriteAllBytes(Path.Combine(Folder, "bundles", _hash + ".part"), new byte[length]);
        Assert.Equal(_bytes, Load(_hash));
    }

    [Fact]
    public void Damaged_bytes_are_never_kept()
    {
        _server.Files["ui/shop"] = [1, 2, 3];
        Assert.Null(Load(_hash, error: "network"));
        _server.Files["ui/shop"] = _bytes;
        Assert.Equal(_bytes, Load(_hash));

        // Single also proves that no part file stays beside the finished one.
        var kept = Assert.Single(Directory.GetFiles(Path.Combine(Folder, "bundles")));
        // The zeros have the right length, so only a look at the content can tell that the file is
        // bad.
        File.WriteAllBytes(kept, new byte[300_000]);                // the disk fails later
        Assert.Equal(_bytes, Load(_hash));
    }

    [Fact]
    public void Where_nothing_can_be_kept_it_arrives_all_the_same()
    {
        // A file with the folder's name keeps the folder from being created. The hash must still
        // be checked then, as the three wrong bytes below show.
        File.WriteAllText(Path.Combine(Folder, "bundles"), "in the way, as a full disk would be");
        Assert.Equal(_bytes, Load(_hash));
        _server.Files["ui/shop"] = [1, 2, 3];
        Assert.Null(Load(_hash, error: "network"));
    }

    [Theory]
    [InlineData("ui/none", false, "http")]
    [InlineData("ui/shop", true, "network")]
    public void It_always_ends(string name, bool silent, string error)
    {
        // An unknown name gets a 404, which counts as "http". A silent server gives no answer at
        // all, so only the timeout can end the request.
        _server.IsSilent = silent;
        Assert.Null(Load(_hash, error, name));
    }

    [Fact]
    public void Two_who_want_the_same_share_one_download()
    {
        using var first = new BundleRequest(_server.Address + "ui/shop", _hash, 5);
        using var second = new BundleRequest(_server.Address + "ui/shop", _hash, 5);
        Assert.True(Host.RunUntil(() => first.IsDone && second.IsDone));
        Assert.Null(first.Error ?? second.Error);
        Assert.Single(_server.Asked);
    }

    [Theory]
    [InlineData("../../preferences.json")]
    [InlineData("")]
    public void A_manifest_can_name_no_file_outside_the_cache(string hash) => Load(hash, "network");

    byte[]? Load(string? hash, string? error = null, string name = "ui/shop")
    {
        using var request = new BundleRequest(_server.Address + name, hash, timeout: _server.IsSilent ? 0.5f : 10);
        Assert.True(Host.RunUntil(() => request.IsDone));
        // Compares all three flags at once: without an expected error none may be set, and
        // "network" stands for (true, false, true).
        Assert.Equal((error == "network", error == "http", error is not null), (request.IsNetworkError, request.IsHttpError, request.Error is not null));
        using var file = request.TakeFile();
        if (file is null)
            return null;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
