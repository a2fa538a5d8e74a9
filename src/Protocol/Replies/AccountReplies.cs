/*
 * Types the replies to account requests. Login and creation share one base whose properties look
 * up their key in the reply on access, while binding and deletion only tie a type to a message
 * mode.
 */
namespace Velmora.Protocol;

public abstract class DAccount(int mode) : DMessageBase(mode)
{
    public string? UserId => Text("user_id");
    public string? UI_Id => Text("ui_id");
    public bool HasUser => Flag("hasUser", "can't get HasUser");
    public BindData? Bind => FromText<BindData>("bind");
    public int CreateTime => ToInteger("create_time", "can't get CreateTime");
}

public sealed class DLogin() : DAccount(MessageMode.DLOGIN)
{
    public bool HasAccount => Flag("hasAccount", "can't get HasAccount");
}

public sealed class DCreate() : DAccount(MessageMode.DCREATE);

public sealed class DBind() : DMessageBase(MessageMode.D_BIND);

public sealed class DDelete() : DMessageBase(MessageMode.D_DELETE);
