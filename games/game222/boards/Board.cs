using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game222;

/// <summary>The reels of one board, the icons that celebrate over them, and its lines.</summary>
public sealed class Board
{
    private readonly List<Reel> reels = [];
    private readonly SymbolLayer icons;
    private readonly DrawLine lines;
    private readonly bool isFree;

    /// <param name="isFree">Of the free games: no free-game icon runs by, and reels may lock as wild.</param>
    public Board(SlotScene kit, Node reelLayer, Node iconLayer, Node lineLayer, bool isFree)
    {
        this.isFree = isFree;
        int[] fillers =
        [
            .. Enumerable.Range(0, GameData.Wild_Index).Where(icon => !isFree || icon != GameData.FreeGame_INDEX),
        ];
        Reels = kit.AddReels<Reel>(reel => reel.Fillers = fillers, reelLayer);
        Reels.Init(kit.Shape.Cells, GameData.Height, kit.Shape.CellHeight, () => { }, () => { });
        reels.AddRange(reelLayer.GetBelow<Reel>(inactiveToo: true));
        icons = kit.AddSymbols(RankOf, iconLayer);
        icons.Init(kit.Shape.Cells, GameData.Wild_Index + 1);
        lines = lineLayer.AddWinLines(kit.Bundle);
        lines.initLines(kit.Shape.Cells, [.. GameData.Lines], kit.Shape.CellWidth / 2);
    }

    public ReelMgr Reels { get; }

    public bool IsAtRest => reels.TrueForAll(reel => reel.IsStop);

    /// <summary>Without coins or free-game icons, and with no reel locked.</summary>
    public void SetRandomBoard()
    {
        reels.ForEach(reel => reel.needLockWild = false);
        Reels.SetIcon([
            .. Enumerable.Range(0, GameData.Cells).Select(_ => Maths.RandomInt(0, GameData.FreeGame_INDEX)),
        ]);
        Reels.EnableAllSloat();
    }

    /// <summary>The board on which the reels will stop.</summary>
    public void SetData(BoardData board)
    {
        Reels.SetSloatTarget(board.g_iArrIcons);
        for (var reel = GameData.FirstWildReel; isFree && reel < reels.Count; reel++)
            reels[reel].needLockWild = Array.TrueForAll(board.Column(reel), icon => icon == GameData.Wild_Index);
        for (var cell = 0; cell < GameData.Cells; cell++)
            icons.SetIcon(cell, board.g_iArrIcons[cell]);
    }

    public void PlayAnimation(bool[] cells)
    {
        StopAnimation();
        Reels.SetSloatDisable(cells);
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                icons.Win(cell);
    }

    public void StopAnimation()
    {
        Reels.EnableAllSloat();
        icons.Dim(false);
        foreach (var symbol in icons.Symbols)
        {
            symbol.Rest();
            symbol.Shown = false;
        }
    }

    public void PlayLine(int[] indexes) => lines.runLine([.. indexes]);

    public void ResetLine() => lines.stopLine();

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Wild_Index => SymbolRank.Wild,
            GameData.FreeGame_INDEX or GameData.BONUS_INDEX => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
