using Engine;
using Games.Kit;

namespace Game222;

/// <summary>A board of the paid spin or of the free games.</summary>
public sealed class Board : Games.Kit.Board
{
    private static readonly BoardSetting setting = new(GameData.Wild_Index + 1, RankOf) { Lines = GameData.Lines };

    private readonly bool isFree;

    /// <param name="isFree">Of the free games: no free-game icon runs by, and reels may lock as wild.</param>
    public Board(SlotScene kit, bool isFree, Node? reelLayer = null, Node? iconLayer = null, Node? lineLayer = null)
        : base(kit, AddReels(kit, isFree, reelLayer), setting, iconLayer, lineLayer) => this.isFree = isFree;

    /// <summary>Without coins or free-game icons, and with no reel locked.</summary>
    public void SetRandomBoard()
    {
        for (var reel = 0; reel < GameData.Width; reel++)
            LockWild(reel, false);
        Show([.. Enumerable.Range(0, GameData.Cells).Select(_ => Maths.RandomInt(0, GameData.FreeGame_INDEX))]);
        Reels.EnableAllSloat();
    }

    /// <summary>The board on which the reels will stop.</summary>
    public void SetData(BoardData board)
    {
        Set(board.g_iArrIcons);
        for (var reel = GameData.FirstWildReel; isFree && reel < GameData.Width; reel++)
            LockWild(reel, Array.TrueForAll(board.Column(reel), icon => icon == GameData.Wild_Index));
    }

    private static ReelMgr AddReels(SlotScene kit, bool isFree, Node? layer)
    {
        var icons = Enumerable.Range(0, GameData.Wild_Index);
        int[] fillers = [.. icons.Where(icon => !isFree || icon != GameData.FreeGame_INDEX)];
        return kit.AddReels<Reel>(reel => reel.Fillers = fillers, layer);
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Wild_Index => SymbolRank.Wild,
            GameData.FreeGame_INDEX or GameData.BONUS_INDEX => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private void LockWild(int reel, bool isLocked) => ((Reel)Reels[reel]).needLockWild = isLocked;
}
