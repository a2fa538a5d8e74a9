namespace Velmora.Server;

/// <summary>Finds the parts that features add to the server, so that none has to be listed anywhere.</summary>
static class Parts
{
    public static IEnumerable<T> All<T>() =>
        from type in typeof(T).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(T)) && !type.IsAbstract
        orderby type.Name
        select (T)Activator.CreateInstance(type)!;
}
