/*
 * Checks how ScoreMgr pays out a win: counted over into BasicInfo.Money, credited after a flash,
 * or added up from parts. The constructor wires one ScoreMgr to a label and three signals, and
 * each signal writes its word to heard when it fires. The tests set a value, start a run and let
 * frames pass with Steps, so the words in heard show which phases have ended and in what order.
 */
using Engine;
using Lobby;
using Public;

namespace Tests.Client;

public class ScoreTests : GameRoomStage
{
    private readonly Signal runEnd = new();
    private readonly Signal flashEnd = new();
    private readonly Signal addEnd = new();
    private readonly List<string> heard = [];
    private readonly ScoreMgr score;

    public ScoreTests()
    {
        var label = new Node("Score", Root).Add<Label>();
        score = label.Node.Add<ScoreMgr>(s => s.m_txtScore = label);
        score.Init(false, runEnd, flashEnd, addEnd);
        runEnd.Add(() => heard.Add("run"));
        flashEnd.Add(() => heard.Add("flash"));
        addEnd.Add(() => heard.Add("add"));
    }

    [Theory]
    [InlineData(1_000_000)]
    [InlineData(123_456_789_012)]
    public void Counting_over_moves_exactly_the_win(long win)
    {
        var before = BasicInfo.Money;
        score.Value = win;
        score.RunScore(noRun: false);
        Steps(20);
        // Midway, whatever has left score.Value is already in BasicInfo.Money, so the sum must not
        // change.
        Assert.Equal(before + win, BasicInfo.Money + score.Value);
        Assert.InRange(score.Value, 1, win - 1);
        Steps(200);
        Assert.Equal((before + win, 0), (BasicInfo.Money, score.Value));
        Assert.Equal(["run"], heard);
    }

    [Theory]
    [InlineData(500, 41)]
    [InlineData(0, 11)]
    public void A_win_flashes_is_credited_and_stays_on_show(long win, int flashFrames)
    {
        var before = BasicInfo.Money;
        score.Value = win;
        score.RunScoreAfterFlash(alwaysFlash: false);
        score.RunScore(noRun: false);
        // Brackets the end of the flash: for 500 it must come after step 39 and by step 43.
        Steps(flashFrames - 2);
        Assert.Empty(heard);
        Steps(4);
        Assert.Equal(["flash"], heard);
        Steps(35);
        Assert.Equal(["flash", "run"], heard);
        Assert.Equal((before + win, win), (BasicInfo.Money, score.Value));
    }

    [Fact]
    public void Parts_of_a_win_add_up_whenever_they_come()
    {
        score.Value = 100;
        score.AddScore(500);
        Steps(10);
        score.AddScore(300);
        Assert.Equal(900, score.EndValue);
        Steps(120);
        Assert.Equal(900, score.Value);
        score.AddScore(50);
        // Flashing cuts the running count short: the 50 shows at once, and no third "add" is
        // heard.
        score.FlashScore(3, 0.5f, false);
        Assert.Equal(950, score.Value);
        Assert.Equal(["add", "add"], heard);
    }
}
