namespace Velmora.Protocol;

/// <summary>Error numbers of the transport itself.</summary>
public static class RPCError
{
    public const int COMPLETE = 0, CONNECTION = 1, IOERROR = 2, SERIALIZE = 3, DESERIALIZE = 4, DATA_FORMAT = 5;
}
