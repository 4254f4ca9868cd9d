using Communication;

namespace House;

/// <summary>What a leader of the ranking wears round the picture for some time.</summary>
/// <param name="Kind">1 gold, 2 silver, 3 bronze; 0 for none.</param>
/// <param name="End">In UTC, as <paramref name="EffectEnd"/>.</param>
public sealed record AvatarFrame(byte Kind, DateTime End, bool HasEffect, DateTime EffectEnd)
{
    public static readonly AvatarFrame None = new(0, default, false, default);

    public void WriteTo(封包解析 message)
    {
        message.Add_Byte(Kind);
        message.Add_DateTime(End.ToLocalTime());
        message.Add_Bool(HasEffect);
        message.Add_DateTime(EffectEnd.ToLocalTime());
    }
}
