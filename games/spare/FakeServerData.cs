using Engine;

namespace Games.CupWheels;

/// <summary>The test boards of game 240 with these games' icons, and wheel records in front of them.</summary>
public sealed class FakeServerData : StayingWilds.FakeServerData
{
    private const int NoBoard = 6;

    /// <summary>Both games win their free games alike, so the rules of either will do.</summary>
    public FakeServerData()
        : base(Rules.DataOf(234)) => NoNeedIcon = Rules.NoNeedIcon;

    /// <summary>A list with at most one spin again; a second one ends it.</summary>
    public static byte[] CreateWheelGameBoard(int level)
    {
        var spins = new List<WheelRound>();
        while (spins is not [.., { g_WGType: WGType.Normal }])
        {
            var type = (WGType)Maths.RandomInt(spins.Count == 0 ? 0 : 1, 4);
            if (type == WGType.None || (type == WGType.ReSpin && spins.Exists(spin => spin.g_WGType == type)))
                break;
            if (type == WGType.Normal)
                spins.Add(new(type, level, Maths.RandomOf(Rules.GetLevelOdds(level))));
            else if (type == WGType.ReSpin)
                spins.Add(new(type, level, Rules.GetReSpinOdd(level)));
            else if (WheelLayout.HasUpgrade(level))
                spins.Add(new(type, level++, 0));
        }
        return Messages.WriteWheel(spins);
    }

    public override byte[] GetSpecialBoardData() =>
        [.. CreateWheelGameBoard(1), .. m_iType == NoBoard ? [] : base.GetSpecialBoardData()];
}
