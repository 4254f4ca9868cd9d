/*
 * Runs the win loop against recording callbacks and checks what it asks for and when. The
 * constructor ties the callbacks to Note, which stamps each entry with the seconds run so far. A
 * test gives the loop its data, starts it and calls Run, which alternates one stage step with one
 * tick of the loop. In these tests the loop acts every two seconds.
 */
using Engine;
using Public;

namespace Tests.Client.Slots;

/// <summary>What the loop asks of the game, as "second:what".</summary>
public class WinLoopTests : TestStage
{
    private readonly LoopIconAndLineEffect loop = new();
    private readonly List<string> log = [];
    private int frame;

    public WinLoopTests()
    {
        loop.g_dPlayLineAni = (sound, lines) => Note($"lines {string.Join(',', lines)}{(sound ? "" : " silent")}");
        loop.g_dPlayIconAni = (cells, _) => Note("icons " + string.Concat(cells.Select(on => on ? '1' : '0')));
        loop.g_dStopAllAni = () => Note("stop");
        loop.g_dCloseWinShow = end =>
        {
            // The end is told at once, as if closing took no time, so the fade-out is logged in
            // the same second as the close. The callback may be null.
            Note("close");
            end?.Invoke(Root);
        };
        loop.g_dOnWinShowFadeOut = () => Note("faded");
    }

    [Fact]
    public void Lines_and_icons_take_turns_and_fall_silent_once_all_was_shown()
    {
        // The last mask gets a turn without lines, at 2 and 10. Each line then has a turn with its
        // own cells, and at 8 both come together with every cell that either mask sets, from there
        // on without sound.
        loop.Arm([new(4, 0, 1, [0, 1]), new(7, 0, 1, [1, 2])], [true, true, true, false], [false, false, false, true]);
        loop.StartLoop();
        Run(12);
        Assert.Equal(
            [
                "2:icons 0001",
                "4:lines 4",
                "4:icons 1100",
                "6:lines 7",
                "6:icons 0110",
                "8:lines 4,7 silent",
                "8:icons 1111",
                "10:icons 0001",
                "12:lines 4 silent",
                "12:icons 1100",
            ],
            log.Where(entry => !entry.EndsWith("stop"))
        );
        // One stop for each turn: 12 seconds hold 6 turns of 2.
        Assert.Equal(6, log.Count(entry => entry.EndsWith("stop")));
    }

    [Theory]
    [InlineData(new[] { 3 }, true, "2:lines 3", "4:lines 3 silent", "6:lines 3 silent", "8:lines 3 silent")]
    [InlineData(
        new[] { 3 },
        false,
        "2:stop",
        "2:lines 3",
        "4:stop",
        "4:stop",
        "4:lines 3 silent",
        "6:stop",
        "6:lines 3 silent",
        "8:stop",
        "8:stop",
        "8:lines 3 silent"
    )]
    [InlineData(new int[0], true)]
    public void Lines_alone(int[] lines, bool checkLoopStart, params string[] expected)
    {
        loop.SetNeedRun(true);
        loop.SetLineData(lines, checkLoopStart);
        loop.StartLoop();
        // The extra tenth ends the run past the turn at 8 and well before the one at 10.
        Run(8.1f);
        Assert.Equal(expected, log);
    }

    [Fact]
    public void Without_a_need_only_the_amount_closes()
    {
        loop.SetNeedRun(false);
        loop.SetLineData([1], true);
        loop.StartLoop();
        // The lines are ignored although they are set; the end of the running score alone leads to
        // the close, two seconds later.
        loop.OnRunScoreEnd();
        Run(5);
        Assert.Equal(["2:close", "2:faded"], log);
    }

    [Fact]
    public void Cancelling_forgets_the_lines_and_the_next_win_sounds_again()
    {
        loop.SetNeedRun(true);
        loop.SetLineData([1, 2], true);
        loop.StartLoop();
        Run(7);
        loop.CancelLoop();
        Assert.Equal(["7:stop", "7:close"], log.TakeLast(2));
        loop.CancelLoop();
        Assert.Equal("7:close", log.Last());
        log.Clear();
        loop.SetNeedRun(true);
        loop.SetLineData([5], true);
        loop.StartLoop();
        Run(2);
        // The frame count runs on over the cancel, so the turn comes at 7 + 2 = 9. It has sound
        // because cancelling also forgets that all lines were shown.
        Assert.Equal(["9:lines 5"], log);
    }

    [Fact]
    public void A_loop_without_lines_says_so_and_goes_on()
    {
        loop.SetNeedRun(true);
        loop.StartLoop();
        // The message comes once a turn, at 2 and 4, so the first one has not stopped the loop.
        Assert.Equal(["沒有設定連線資料", "沒有設定連線資料"], Heard.ErrorsOf(() => Run(4.1f)));
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * Time.Rate); i++)
        {
            Steps(1);
            frame++;
            loop.TickLoopAni();
        }
    }

    private void Note(string what) => log.Add($"{frame / Time.Rate}:{what}");
}
