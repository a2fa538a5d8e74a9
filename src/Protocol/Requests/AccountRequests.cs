/*
 * Types the account requests as views over numbered slots: each property reads and writes one
 * string key of the message, so the number, and not the property's name, decides where a value
 * goes. Login and creation use the same five slots, and deletion adds none.
 */
namespace Velmora.Protocol;

public sealed class ULogin() : UMessageBase(MessageMode.ULOGIN)
{
    public string Device_ID { get => Text("0"); set => this["0"] = value; }
    public string Email { get => Text("1"); set => this["1"] = value; }
    public string Password { get => Text("2"); set => this["2"] = value; }
    public string FB_ID { get => Text("3"); set => this["3"] = value; }
    public string Google_ID { get => Text("4"); set => this["4"] = value; }
}

public sealed class UCreate() : UMessageBase(MessageMode.UCREATE)
{
    public string Device_ID { get => Text("0"); set => this["0"] = value; }
    public string Email { get => Text("1"); set => this["1"] = value; }
    public string Password { get => Text("2"); set => this["2"] = value; }
    public string FB_ID { get => Text("3"); set => this["3"] = value; }
    public string Google_ID { get => Text("4"); set => this["4"] = value; }
}

public sealed class UBind() : UMessageBase(MessageMode.U_BIND)
{
    /// <summary>
    /// Without a device id the slots start one earlier: Email is "0" here but "1" in ULogin, so
    /// values must be copied by property and not by slot.
    /// </summary>
    public string Email { get => Text("0"); set => this["0"] = value; }
    public string Password { get => Text("1"); set => this["1"] = value; }
    public string FB_ID { get => Text("2"); set => this["2"] = value; }
    public string Google_ID { get => Text("3"); set => this["3"] = value; }
}

public sealed class UDelete() : UMessageBase(MessageMode.U_DELETE);
