namespace Games.CoinBonus;

/// <summary>The reels of the game and its free games: one for each column.</summary>
public sealed class NormalReelMgr : CoinReelMgr
{
    public override void Init() => AddPart(Node, Shape.Rows, EGameType.Normal);

    protected override void OnLanded(int column)
    {
        if (!IsHurried || column < MostSounds)
            PlayStopSound(column);
    }
}
