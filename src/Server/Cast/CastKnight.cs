using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>One of the other knights of the land, as written in content/server/knights.json.</summary>
public sealed class CastKnight
{
    /// <summary>Its user id: letters and digits.</summary>
    public string id = "";
    public string name = "";
    public EJob job;
    public bool male;

    /// <summary>The numbers of the parts, from 1.</summary>
    public int skin = 1, hair = 1, hairColor = 1, brow = 1, eye = 1, eyeColor = 1, mouth = 1;

    /// <summary>Levels ahead of the player.</summary>
    public int ahead;

    /// <summary>Of its own gear, 0 to 5.</summary>
    public int quality;

    /// <summary>How much it prefers speed to skill, 0 to 10.</summary>
    public int speed = 5;

    /// <summary>The first digit of the suit in the Fashion table, 0 for none.</summary>
    public int suit;

    /// <summary>The bar where it sits: 22, 23 or 24.</summary>
    public int bar;

    /// <summary>
    /// What it says: "open" when a battle begins, then idle, recruit, heal, dying, kill, dead, block, dodge and win. The usual line where there is none.
    /// </summary>
    public Dictionary<string, string> lines = [];

    /// <summary>What it answers in a chat, in turn.</summary>
    public List<string> answers = [];

    public EGender Gender => male ? EGender.Male : EGender.Female;

    public KnightData Look()
    {
        var first = male ? 10000 : 0;
        return new KnightData
        {
            Gender = Gender, Job = job, Body = (EBody)first, Face = (EFace)first,
            SkinColor = (ESkinColor)(first + skin - 1),
            HairStyle = (EHairStyle)(first + hair - 1), HairColor = (EHairColor)(hairColor - 1),
            EyeBrow = (EEyeBrow)(brow - 1), EyeBrowColor = (EHairColor)(hairColor - 1),
            Eye = (EEye)(first + eye - 1), EyeColor = (EEyeColor)(eyeColor - 1),
            Mouth = (EMouth)(mouth - 1),
        };
    }
}
