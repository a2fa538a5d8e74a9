using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The picture of a buff.</summary>
public sealed class BuffIcon : LoadSprite
{
    const string ASSETBUNDLE_NAME = "icon_buff/pack";

    /// <param name="buffId">A row of the Buff table.</param>
    /// <param name="isTrans">Its picture on whoever it was passed on to.</param>
    public void Set(int buffId, bool isTrans)
    {
        if (buffId <= 0)
        {
            Log.Error("<b>[BuffIcon]</b>  buffId <= 0。");
            Object.DestroyChildren();
        }
        else if (buffId != ID && VelmoraTable.Buff.Get(buffId) is { } row)
        {
            ID = buffId;
            Set(isTrans ? row.trans_tex_id : row.tex_id);
        }
    }

    public void Set(string iconName) => LoadResource(ASSETBUNDLE_NAME, iconName);
}
