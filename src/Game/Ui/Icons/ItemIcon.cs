using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The picture of an item or a currency. One that is always the same stands in the screen's file: <c>&lt;ItemIcon coin="money"/&gt;</c></summary>
public sealed class ItemIcon : LoadSprite
{
    const string ASSETBUNDLE_NAME = "icon_item/pack";

    public ItemCoinType Coin;

    protected override void FirstActive()
    {
        if (Coin != default)
            Set(Coin);
    }

    public void Set(int itemId, bool setNativeSize = false)
    {
        if (itemId < 1)
            Log.Error("<b>[ItemIcon]</b>  itemId <= 0。");
        else if (VelmoraTable.Item.Get(itemId) is { } row)
            Set(row.icon, setNativeSize);
    }

    public void Set(ItemCoinType coinType, bool setNativeSize = false) => Set(CommonFunc.GetStringValue(coinType), setNativeSize);

    public void Set(string? iconName, bool setNativeSize = false) =>
        LoadResource(ASSETBUNDLE_NAME, iconName ?? "", setNativeSize ? Image.SetNativeSize : null);
}

/// <summary>The sign of a class.</summary>
public sealed class JobIcon : LoadSprite
{
    const string ASSETBUNDLE_NAME = "icon_job/pack";

    public void Set(int jobId)
    {
        if (jobId < 1)
        {
            Log.Error("<b>[JobIcon]</b>  jobId <= 0。");
            Object.DestroyChildren();
        }
        else if (jobId != ID && VelmoraTable.Job.Get(jobId) is { } row)
        {
            ID = jobId;
            LoadResource(ASSETBUNDLE_NAME, row.icon);
        }
    }
}

/// <summary>The picture of a product.</summary>
public sealed class StoreIcon : LoadSprite
{
    const string ASSETBUNDLE_NAME = "icon_store/pack";

    public void Set(string? iconName)
    {
        if (string.IsNullOrEmpty(iconName))
            Log.Error("<b>[StoreIcon]</b> Icon Name is NULL!");
        else
            LoadResource(ASSETBUNDLE_NAME, iconName);
    }
}

/// <summary>The large picture of a hero of the round table.</summary>
public sealed class CharacterIconBig : LoadSprite
{
    const string ASSETBUNDLE_NAME = "icon_characterbig/pack";

    public void Set(int heroGroup)
    {
        if (heroGroup < 1)
        {
            Log.Error("<b>[CharacterIconBig]</b>  heroGroup <= 0。");
            Object.DestroyChildren();
        }
        else if (heroGroup != ID)
        {
            ID = heroGroup;
            LoadResource(ASSETBUNDLE_NAME, GetPicName(heroGroup));
        }
    }

    /// <summary>Empty for whoever isn't one of the eleven.</summary>
    public static string GetPicName(int heroGroup) => heroGroup is >= 101 and <= 111 ? $"ic_character_{heroGroup - 81}" : "";
}
