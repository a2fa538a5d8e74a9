using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the player has written about friends' skills on this stage. It goes to whom they belong as soon as the stage is over.</summary>
public sealed class SkillComments
{
    public List<BulletMsg> Written { get; } = [];

    public void SendDanmukuToServer()
    {
        if (Written.Count > 0)
            VelmoraMessageMgr.RequestSendBullet(new USendBullet { BulletList = Json.Write(Written) });
        Written.Clear();
    }
}
