using System.Reflection;
using Engine;

namespace House;

/// <summary>
/// Makes a <see cref="HouseService"/> a feature of the lobby, which every player has from login to logout. It gets the
/// payloads that begin with these bytes, whoever else gets them too; without any it only listens and tells.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class LobbyFeatureAttribute(params byte[] head) : Attribute
{
    public byte[] Head { get; } = head;
}

/// <summary>One of the things that talk on the mission service, and how the payloads begin that it answers.</summary>
internal sealed record LobbyFeature(Func<HouseService> Create, byte[][] Heads)
{
    /// <summary>Those that the house is built with.</summary>
    public static IReadOnlyList<LobbyFeature> All { get; } =
    [
        .. from type in Implementations.Of<HouseService>()
        let heads = type.GetCustomAttributes<LobbyFeatureAttribute>().Select(feature => feature.Head).ToArray()
        where heads.Length > 0
        select new LobbyFeature(() => Implementations.Create<HouseService>(type), heads),
    ];

    public bool Answers(byte[] payload) => Heads.Any(head => head.Length > 0 && payload.AsSpan().StartsWith(head));
}
