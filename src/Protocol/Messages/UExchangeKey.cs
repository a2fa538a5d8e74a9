namespace Velmora.Protocol;

/// <summary>The two posts of the key exchange. They go out as plain form fields.</summary>
public sealed class UExchangeKey : UMessageBase
{
    public const string INIT_KEY = "initkey", ENCRYPT = "encrypt";

    public UExchangeKey(int step, string text)
    {
        if (step is not (1 or 2))
            return;

        this[INIT_KEY] = step == 1 ? "1" : "2";
        this[ENCRYPT] = text;
    }
}
