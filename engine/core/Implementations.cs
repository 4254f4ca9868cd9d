namespace Engine;

/// <summary>Finds the classes that plug into something, so that no list of them has to be kept.</summary>
public static class Implementations
{
    /// <summary>All classes of this kind in the project that declares it, in the order of their names.</summary>
    public static Type[] Of<T>() =>
        [
            .. typeof(T)
                .Assembly.GetTypes()
                .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
                .OrderBy(type => type.FullName, StringComparer.Ordinal),
        ];

    public static T Create<T>(Type type) => (T)Activator.CreateInstance(type)!;

    /// <summary>A new object of each.</summary>
    public static T[] CreateAll<T>() => [.. Of<T>().Select(Create<T>)];
}
