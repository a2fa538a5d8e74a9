using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>"version/android/1.0.0": whether this version may play, and how many bytes all bundles have.</summary>
sealed class VersionPage : ContentPage
{
    public override string Name => "version";

    public override string Read(string rest, Call call)
    {
        if (rest != "android/" + call.Options.Version)
            return ReplyLines.Write((int)EReturnCode.VERSION_ERROR);

        var bundles = new DirectoryInfo(Path.Combine(call.Options.BundleFolder, "Android"));
        var size = bundles.Exists ? bundles.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) : 0;
        return ReplyLines.Write((int)EReturnCode.VERSION_CORRECT, size.ToString(CultureInfo.InvariantCulture));
    }
}
