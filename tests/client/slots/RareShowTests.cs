/*
 * Covers the rarer ways of showing spins and wins: a grid of spinning cells, a big win closed by a
 * tap, a row of digit sprites and a ruler that sorts wins by their multiple of the bet. The tests
 * share only the stage they run on. BuildMachine sets up the grid, and the nested Machine counts
 * how often a run reports its end.
 */
using Engine;
using Public;

namespace Tests.Client.Slots;

public class RareShowTests : TestStage
{
    /// <summary>
    /// Type 1 has all 15 cells spinning after one frame. Type 0 needs 29, which fits one start
    /// every second frame: 1 + 14 × 2.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 15)]
    [InlineData(0, 29, 15)]
    public void Cells_start_together_or_one_by_one(int type, int frames, int spinning)
    {
        var machine = BuildMachine();
        machine.start(type, [.. Enumerable.Range(0, 15)]);
        Steps(frames - 1);
        Assert.True(machine.Cells.Count(cell => cell.IsSpinning) < spinning);
        Steps(1);
        Assert.Equal(spinning, machine.Cells.Count(cell => cell.IsSpinning));
        machine.stopLine(2);
        Assert.Equal([2, 7, 12], Enumerable.Range(0, 15).Where(i => !machine.Cells[i].IsSpinning));
        // the others stop by themselves
        Steps(250);
        Assert.Equal(1, machine.Finished);
        Assert.Equal(Enumerable.Range(0, 15), machine.Cells.Select(cell => cell.Icon));
    }

    [Fact]
    public void A_win_stays_until_it_is_tapped()
    {
        var ended = 0;
        var control = TappedWinScene.Build(Root, "");
        // 14 times the bet is too little for the panel: the callback comes at once and the panel
        // stays off. The next call, with 30 times, opens it.
        control.showBigWinMoney(1400, 100, () => ended++);
        Assert.Equal((1, false), (ended, control.m_canvBigWin.Node.Active));
        control.showBigWinMoney(6_000_000_000, 200_000_000, () => ended++);
        CGameControlBigWin.AddClickEventForNoviceGuidance(() => ended += 10);
        Steps(7 * 60 + 2);
        Assert.Equal("6,000,000,000", control.m_uiMCGMoney.Text);
        Assert.False(control.m_btnBlackBG.Interactable);
        Steps(60);
        Assert.True(control.m_btnBlackBG.Interactable);
        control.m_btnBlackBG.Click.Call();
        control.Stop();
        // The first call left ended at 1; the callback of the second adds 1 and the guidance
        // handler 10, so 12 proves that both came exactly once, even with Stop after the click.
        Assert.Equal((12, false), (ended, control.m_canvBigWin.Node.Active));
    }

    /// <summary>
    /// Digits stand 100 apart around 0, so n of them begin at -50 × (n - 1): four begin at -150.
    /// Five do not fit the four sprites, and then none stays active.
    /// </summary>
    [Theory]
    [InlineData(123, true, new float[] { -100, 0, 100 })]
    [InlineData(1234, true, new float[] { -150, -50, 50, 150 })]
    [InlineData(12345, false, new float[0])]
    public void Digits_are_centred_as_far_as_they_reach(long value, bool fits, float[] places)
    {
        var digits = Enumerable.Range(0, 4).Select(_ => new Node("Digit", Root).Add<Sprite>()).ToArray();
        var row = new SuperWinNumberPosLogic(digits, "n");
        Assert.Equal(fits, row.show(value));
        Assert.Equal(places, digits.Where(digit => digit.Node.Active).Select(digit => digit.Node.LocalPosition.X));
    }

    [Fact]
    public void Bounds_may_come_from_a_text()
    {
        Utility.ZibUtility.initJuxSystem("70001\t15,25,x\n");
        SuperWinRuler ruler = null!;
        Assert.NotEmpty(Heard.ErrorsOf(() => ruler = new(70001, [24])));
        // The bounds 15 and 25 belong to the class they open: 14.99 bets give 0, 15 give 1. The
        // third entry is no number, and 25 bets give 3, not 2.
        Assert.Equal([0, 1, 3], new[] { 1499, 1500, 2500 }.Select(win => ruler.getWinType(win, 100)));
        ruler.setGameNeedShowSuperWin(24);
        Assert.Equal(0, ruler.getWinType(10_000, 100));
    }

    private static Machine BuildMachine()
    {
        var node = new Node("Machine");
        var machine = node.Add<Machine>(m =>
        {
            // Names equal to their indices let the test compare the icons at rest with the plain
            // range 0 to 14.
            m.textureNames = [.. Enumerable.Range(0, 15).Select(i => $"{i}")];
            m.framePrefeb = new(() =>
            {
                var cell = new Node();
                var (up, down) = (cell.AddNode("Up").Add<Sprite>(), cell.AddNode("Down").Add<Sprite>());
                cell.Add<FrameUnit>(unit => (unit.upPic, unit.downPic) = (up, down));
                return cell;
            });
        });
        node.Parent = Root;
        return machine;
    }

    private sealed class Machine : FrameMachina
    {
        public int Finished { get; private set; }

        protected override void finished() => Finished++;
    }
}
