using Engine;
using Games.CoinBonus;
using Games.Kit;
using Public;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>A coin-bonus game that runs by itself and shows the boards that a test hands to it.</summary>
internal sealed class CoinMachine
{
    /// <summary>What such a scene counts with.</summary>
    public const int Bet = 30000;
    public const byte Coin = 21;

    public CoinMachine(int number)
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(number)!.BuildScene(Scenes.Current);
        Steps(5);
        (Root, View) = (All<GameRoot>().Single(), All<NormalView>().Single());
    }

    public GameRoot Root { get; }

    public NormalView View { get; }

    public GameControlPanelWidget Panel => Root.Panel;

    /// <summary>No line of any game pays here.</summary>
    public static byte[] Plain => [.. Enumerable.Range(0, 20).Select(cell => (byte)(4 + cell % 5))];

    /// <summary>A plain board with this in some of its cells.</summary>
    public static byte[] With(byte value, params int[] cells) =>
        [.. Plain.Select((icon, cell) => cells.Contains(cell) ? value : icon)];

    public static byte[] WithCoins(int count) => With(Coin, [.. Enumerable.Range(0, count)]);

    public CoinMachine Spin(params byte[][] boards)
    {
        var result = BoardMessages.WriteResult(0, 0, boards);
        Root.m_fakeServer = new(Root.TestBoards, _ => { }, _ => Root.NetworkHandle(ref result));
        Panel.TestClickPlayOrStopButton();
        Until(() => View.currentState != EViewState.No_Action);
        return this;
    }

    public void Finish() => Until(Panel.IsGameIdle);

    /// <summary>The picture in a cell of the reels that are in view.</summary>
    public Sprite CellOnReels(int cell)
    {
        var place = View.m_gobjReelMgr.Node.ToWorld(View.Shape.Cells[cell]);
        return All<global::Games.CoinBonus.Reel>()
            // what waits outside the reel of a single cell may lie at the place of its neighbour
            .Where(reel => reel.Node.Children.Count > 3 || (reel.Node.Position - place).Length() < 1)
            .SelectMany(reel => reel.Node.Children)
            .Single(slot => (slot.Position - place).Length() < 1)
            .Need<Sprite>();
    }
}
