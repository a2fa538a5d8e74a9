namespace Velmora.Game;

/// <summary>The owl has the mail, in every bar.</summary>
sealed class MailDoor : Door
{
    public override string Screen => UIMailBox.ASSET_NAME;
}
