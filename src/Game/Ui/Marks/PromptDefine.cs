using System.Text.Json;

namespace Velmora.Game;

/// <summary>What waits for the player, as it is kept between two runs. The names are those in the store.</summary>
public sealed class PromptDefine
{
    static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public bool Mall_FirstOpen = true, Mall_BuyCount, Challenge_CountRemain, Mission_RewardGot, Leaderboard_Updated, UIBoard_QuestAvalible, Mailbox_NewMail,
        VIP_RewardRemain, Hero_MissionExist, Hero_NewHero, Hero_HasDialog, Gacha_NewPool, Gacha_Free, IsInit = true;

    public bool[] Mall_NewProducts = [true, true, true, true], Chivalry_HasEvent = new bool[4], Character_Learning = new bool[5],
        Smithy_HasCompleted = new bool[3];

    /// <summary>By item uid, and by the id of an Npc row.</summary>
    public Dictionary<string, bool> Inventory_NewItems = [], NPC_Exist = [];

    public string ToJson() => JsonSerializer.Serialize(this, Form);

    /// <summary>A new one in place of a text that can't be read.</summary>
    public static PromptDefine Read(string json)
    {
        try
        {
            var read = JsonSerializer.Deserialize<PromptDefine>(json, Form) ?? new();
            Fit(ref read.Mall_NewProducts, 4);
            Fit(ref read.Chivalry_HasEvent, 4);
            Fit(ref read.Character_Learning, 5);
            Fit(ref read.Smithy_HasCompleted, 3);
            read.Inventory_NewItems ??= [];
            read.NPC_Exist ??= [];
            return read;
        }
        catch (JsonException)
        {
            return new();
        }
    }

    static void Fit(ref bool[] flags, int count) => Array.Resize(ref flags!, count);
}
