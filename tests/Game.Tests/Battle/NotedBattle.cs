using System.Collections;
using System.Numerics;
using System.Text.Json;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A battle that only notes what the party screen tells it.</summary>
class SampleBattle(int questId) : IPartyBattle
{
    public BattleMainArgs args { get; } = new() { questId = questId };
    public List<string> groupList { get; set; } = [];
    public bool isPreloadAvatarLoading { get; set; }
    public int AvatarLoadingCount { get; set; }

    /// <summary>Who stands in the preview.</summary>
    public List<string> LineUp { get; } = [];

    /// <summary>"begun", "left", or still nothing.</summary>
    public string End { get; private set; } = "";

    public virtual void PreloadKnight(string uid)
    {
        LineUp.Add(uid);
        AvatarLoadingCount--;
    }

    public virtual void HideKnight(string uid) => LineUp.Remove(uid);
    public void StartMainBattle() => End = "begun";
    public void LeaveBattle() => End = "left";

    /// <summary>The player and some of the server's knights as members of its order, strongest last.</summary>
    public static void MeetFriends(int count)
    {
        var player = PlayerData.instance;
        (player.Uid, player.Name, player.Stats) = ("me", "亞瑟琳", Strong(6));
        player.Knight = new KnightData { HairStyle = EHairStyle.Girl_14, HairColor = EHairColor.F, EyeBrowColor = EHairColor.F, BodyItemId = ClassShow.Of(EJob.warrior).Armour };
        using var cast = JsonDocument.Parse(File.ReadAllText(Path.Combine(Repository.Root, "content", "server", "knights.json")));
        player.FriendData = [.. cast.RootElement.EnumerateArray().Where((_, i) => i % 3 == 0).Take(count).Select((knight, i) =>
        {
            int Number(string name) => knight.TryGetProperty(name, out var value) ? value.GetInt32() - 1 : 0;
            var male = knight.TryGetProperty("male", out _) ? VelmoraAvatar.GENDER_ENUM_MALE_INDEX : 0;
            var job = (EJob)(i % 10 + 1);
            var look = new KnightData
            {
                Gender = male == 0 ? EGender.Female : EGender.Male, Body = (EBody)male, Face = (EFace)male, Job = job, SkinColor = (ESkinColor)(male + Number("skin")),
                HairStyle = (EHairStyle)(male + Number("hair")), HairColor = (EHairColor)Number("hairColor"), EyeBrowColor = (EHairColor)Number("hairColor"),
                EyeBrow = (EEyeBrow)Number("brow"), Eye = (EEye)(male + Number("eye")), EyeColor = (EEyeColor)Number("eyeColor"), Mouth = (EMouth)Number("mouth"),
                BodyItemId = ClassShow.Of(job).Armour, HairItemId = ClassShow.Of(job).Helmet,
            };
            return new FriendData { user_id = knight.GetProperty("id").GetString()!, name = knight.GetProperty("name").GetString()!, KnightData = look, Stats = Strong(i), Display = new() { equipment_head = 1 } };
        })];
    }

    static Stats Strong(int level) => new()
    {
        PatkMonster = 400 + level * 90, MatkMonster = 900 - level * 40, WillpowerMonster = 200 + level * 50 % 170, MaxHpMonster = 3000 + level * 310,
        Str = 1 + level * level * .3f,
    };
}

/// <summary>A battle whose preview can be seen: the chosen ones stand in a row at its place.</summary>
sealed class SeenBattle(int questId) : SampleBattle(questId)
{
    readonly Dictionary<string, VelmoraAvatar> _knights = [];
    int _ready;

    public bool IsReady => _ready == LineUp.Count;

    public override void PreloadKnight(string uid)
    {
        base.PreloadKnight(uid);
        var friend = PlayerData.instance.GetFriendData(uid);
        Scheduler.Run(VelmoraAvatar.Make(null, avatar =>
        {
            _knights[uid] = avatar;
            avatar.SetupAvatar(friend?.KnightData ?? PlayerData.instance.Knight, uid);
            Place();
            Scheduler.Run(Arm(avatar));
        }));
    }

    IEnumerator Arm(VelmoraAvatar avatar)
    {
        while (avatar.IsAvatarLoading)
            yield return null;
        var show = ClassShow.Of(avatar.KnightData.Job);
        yield return show.Arm(avatar);
        avatar.AnimatorBody.SetInteger("battleState", show.Stance);
        avatar.AnimatorBody.SetTrigger("goBattle");
        _ready++;
    }

    public override void HideKnight(string uid)
    {
        base.HideKnight(uid);
        if (_knights.Remove(uid, out var knight))
            knight.Object.Destroy();
        Place();
    }

    void Place()
    {
        for (var i = 0; i < LineUp.Count; i++)
            if (_knights.TryGetValue(LineUp[i], out var knight))
                (knight.Object.LocalPosition, knight.Object.LocalRotation) = (new(i * 1.22f - 4.35f, 0, 4.2f - MathF.Abs(i - 2) * .35f), Angles.ToRotation(new Vector3(0, 6, 0)));
    }
}
