using System.Reflection;

namespace Velmora.Engine;

/// <summary>The public fields and properties of a component or record, and what else is marked as authored.</summary>
sealed class AuthoredType
{
    readonly Dictionary<string, AuthoredMember> _members = new(StringComparer.OrdinalIgnoreCase);

    public AuthoredType(Type type)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at is not null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
        {
            foreach (var property in at.GetProperties(all))
                if (property is { CanWrite: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0)
                    _members.TryAdd(property.Name, new(property, property.PropertyType, property.GetValue, property.SetValue));
            foreach (var field in at.GetFields(all))
                if (!field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute))))
                    _members.TryAdd(field.Name.TrimStart('_'), new(field, field.FieldType, field.GetValue, field.SetValue));
        }
        if (type.IsAssignableTo(typeof(Component)) && typeof(Component).GetProperty(nameof(Component.IsEnabled)) is { } enabled)
            _members.TryAdd("enabled", new(enabled, typeof(bool), enabled.GetValue, enabled.SetValue));
        Holding = [.. _members.Values.Where(member => member.Info is FieldInfo && AuthoredMember.IsLiving(member.ItemType ?? member.Type))];
    }

    /// <summary>Fields that hold objects or components, or lists of them.</summary>
    public IReadOnlyList<AuthoredMember> Holding { get; }

    /// <summary>Without regard to letter case; the most derived class wins.</summary>
    public AuthoredMember? Find(string name) => _members.GetValueOrDefault(name);
}

/// <summary>A field or property that a file can set.</summary>
sealed class AuthoredMember(MemberInfo info, Type type, Func<object?, object?> get, Action<object?, object?> set)
{
    bool? _isRequired;

    public MemberInfo Info => info;
    public string Name => info.Name;
    public Type Type => type;

    /// <summary>What a list holds; null for what is none.</summary>
    public Type? ItemType { get; } = AuthoredText.ItemOf(type);

    public object? Get(object from) => get(from);
    public void Set(object on, object? value) => set(on, value);

    /// <summary>A field declared so that it is never null.</summary>
    public bool IsRequired => _isRequired ??= info is FieldInfo held && new NullabilityInfoContext().Create(held).WriteState == NullabilityState.NotNull;

    /// <summary>Whether values of this type are found by the names of objects.</summary>
    public static bool IsLiving(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;
}
