namespace Velmora.Protocol;

/// <summary>The number is the key of a row in another table; 0 means none. The builder refuses one that leads nowhere.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersToAttribute<TTable> : RefersToAttribute where TTable : DataTable
{
    public override Type Table => typeof(TTable);
}

public abstract class RefersToAttribute : Attribute
{
    public abstract Type Table { get; }
}
