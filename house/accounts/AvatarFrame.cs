using Communication;

namespace House;

/// <summary>What a leader of the ranking wears round the picture for some time.</summary>
/// <param name="Kind">1 gold, 2 silver, 3 bronze; 0 for none.</param>
/// <param name="End">In UTC, as <paramref name="EffectEnd"/>.</param>
public sealed record AvatarFrame(byte Kind, DateTime End, bool HasEffect, DateTime EffectEnd)
{
    public static readonly AvatarFrame None = new(0, default, false, default);

    /// <summary>Whoever has won two wears the better one, until the later one ends.</summary>
    public AvatarFrame With(byte kind, int minutes, DateTime now) =>
        this with
        {
            Kind = Kind > 0 && now < End ? Math.Min(Kind, kind) : kind,
            End = now.AddMinutes(minutes),
        };

    public void WriteTo(封包解析 message)
    {
        message.Add_Byte(Kind);
        message.Add_DateTime(End.ToLocalTime());
        message.Add_Bool(HasEffect);
        message.Add_DateTime(EffectEnd.ToLocalTime());
    }
}
