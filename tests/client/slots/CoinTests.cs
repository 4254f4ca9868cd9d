/*
 * Checks the two coin fountains, CoinParticleMgr and CoinEffect, on a stage that Steps advances
 * frame by frame. Fountain builds the node tree that both use, and the size of a win then decides
 * how many coins fly, how long they last and when the sounds play. SoundsOf turns the log of the
 * audio player into a list of frame and sound name, which the theories compare with the expected
 * rows.
 */
using System.Numerics;
using Engine;
using Game.Tool;

namespace Tests.Client.Slots;

public class CoinTests : TestStage
{
    /// <summary>
    /// Some rows sit on the edge of a class: a win of 9 allows 2 coins and 10 allows 10, while the
    /// step from 4999 to 5000 doubles the limit from 25 to 50 and shortens the life.
    /// </summary>
    [Theory]
    [InlineData(9, 2.4f, 2, 10)]
    [InlineData(10, 2.4f, 10, 30)]
    [InlineData(499, 2.4f, 10, 30)]
    [InlineData(4999, 2.4f, 25, 30)]
    [InlineData(5000, 2, 50, 50)]
    [InlineData(99_999, 2, 100, 100)]
    [InlineData(5_000_000_000, 2, 200, 200)]
    public void A_greater_win_throws_more_coins(long win, float life, int limit, int rate)
    {
        var (mgr, coins) = Fountain();
        mgr.PlayParticle(win);
        Assert.Equal((life, limit, rate), (coins.Life.Min, coins.Limit, coins.Rate));
        Steps(100);
        Assert.InRange(coins.Live.Length, 1, limit);
    }

    [Fact]
    public void All_coins_come_to_the_end_point_and_are_gone()
    {
        var (mgr, coins) = Fountain();
        mgr.PlayParticle(50_000);
        Steps(115);
        var flying = coins.Live.Length;
        mgr.MoveToTarget();
        Steps(59);
        // No coin may be lost on the way: after 59 frames the same number is within 40 units of
        // the end point, and two frames later the node is switched off.
        Assert.Equal(flying, coins.Live.Length);
        foreach (var coin in coins.Live)
            Assert.InRange(Vector2.Distance(coin.Position, new(400, 300)), 0, 40);
        Steps(2);
        Assert.Equal((false, 0), (coins.Node.Active, coins.Live.Length));
        mgr.PlayParticle(50_000);
        Steps(30);
        // A second win after the coins were gathered has to find the floor at -270 and throw
        // again.
        Assert.Equal(-270, coins.Floor);
        Assert.NotEqual(0, coins.Live.Length);
    }

    /// <summary>Each sound with the frame in which it begins.</summary>
    [Theory]
    [InlineData(500, "30:coins", "150:end")]
    [InlineData(5000, "30:coins", "48:coins", "132:end")]
    [InlineData(50_000, "30:coins", "69:coins", "111:end")]
    public void Coins_sound_for_as_long_as_they_are_thrown(long win, params string[] sounds)
    {
        var (mgr, _) = Fountain();
        (mgr.coinSound1, mgr.coinSound2) = (Tone("coins"), Tone("end"));
        Assert.Equal(sounds, SoundsOf(() => mgr.PlayParticle(win)));
    }

    [Theory]
    [InlineData(500, "8:coins", "31:end")]
    [InlineData(5000, "8:coins", "13:coins", "31:end")]
    [InlineData(50_000, "8:coins", "18:coins", "31:end")]
    public void The_older_fountain_counts_frames_by_twos(long win, params string[] sounds)
    {
        var (mgr, coins) = Fountain();
        var effect = mgr.Node.Add<CoinEffect>(e =>
            (e.m_psCoins, e.m_acGold1, e.m_acGold2) = (coins, Tone("coins"), Tone("end"))
        );
        Assert.Equal(sounds, SoundsOf(() => effect.playParticle(win)));
    }

    private static Sound Tone(string name) => Sound.Load(SampleFiles.Tone, name)!;

    private static List<string> SoundsOf(Action start)
    {
        const string played = "播放音效：";
        new Node("Player", Stage.Persistent).Add<AudioPlayer>().m_bDebug = true;
        var sounds = new List<string>();
        // Frame 0 is the start itself, so 30:coins means the thirtieth single step after it.
        for (var frame = 0; frame <= 200; frame++)
            foreach (var line in Heard.LinesOf(frame == 0 ? start : () => Steps(1)))
                if (line.Split(played) is [_, var name])
                    sounds.Add($"{frame}:{name}");
        return sounds;
    }

    private static (CoinParticleMgr, Particles) Fountain()
    {
        var node = new Node("Coins");
        var coins = new Node("Particles", node).Add<Particles>();
        var mgr = node.Add<CoinParticleMgr>(m =>
            (m.coinParticle, m.endPoint, m.moveDownCurve) = (
                coins,
                new Node("End", node) { LocalPosition = new(400, 300, 0) },
                Curve.Linear(0, 0, 1, 1)
            )
        );
        node.Parent = Root;
        mgr.Init();
        return (mgr, coins);
    }
}
