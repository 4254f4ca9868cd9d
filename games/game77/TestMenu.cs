/*
 * Draws its buttons anew from the state of the game and keeps none itself: the chosen level is
 * stored in GameMain, and the sums come from its latest result.
 */
using Engine;

namespace Game77;

/// <summary>While the scene runs by itself: chooses how many rocks the next spin breaks, and shows the last one's sums.</summary>
public static class TestMenu
{
    public static void Add(GameMain game, GameView view) =>
        Gui.On(
            game.Node,
            gui =>
            {
                // Levels 0 to 3 take rows 0 to 3, so the sums below start at row 4.
                for (var level = 0; level <= GameData.BaseRounds; level++)
                    if (gui.Button(PlaceOf(level), $"破岩 {level}", game.OfflineLevel == level))
                        game.OfflineLevel = level;
                // Without a result there are no sums, and a running spin must not be disturbed.
                if (game.Result?.Data is not { } spin || !game.Panel.IsGameIdle())
                    return;
                if (gui.Button(PlaceOf(4), "連擊總分"))
                    view.ShowTotalScore(spin.ComboTotalScore, ScoreMgr.Exit.AtOnce);
                if (gui.Button(PlaceOf(5), "總分，滑下"))
                    view.ShowTotalScore(spin.TotalMoney, ScoreMgr.Exit.SlideDown);
                if (gui.Button(PlaceOf(6), "總分，淡出"))
                    view.ShowTotalScore(spin.TotalMoney, ScoreMgr.Exit.FadeOut);
            }
        );

    private static Rect PlaceOf(int row) => new(1110, 90 + 50 * row, 160, 40);
}
