namespace Velmora.Protocol;

/// <summary>A text that goes with a member of an enumeration, mostly the name of its asset.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StringValueAttribute(string? value) : Attribute
{
    public string? StringValue { get; } = value;
}

/// <summary>A number that goes with a member of an enumeration, mostly the id of its text in the Message table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class IntegerValueAttribute(int value) : Attribute
{
    public int IntegerValue { get; } = value;
}
