/*
 * Plays interface effects on the test stage and checks what they show and when they tell their
 * end. Each test builds its nodes under Root, sets the components up in the callback of Add,
 * starts the effect and moves time on with Steps. Callbacks count or record the ends, so an end
 * told twice or too early is found as well as a missing one.
 */
using System.Numerics;
using Engine;
using Jux;

namespace Tests.Client;

public class EffectTests : TestStage
{
    [Fact]
    public void Coins_swell_fly_into_the_target_and_then_the_end_is_told_once()
    {
        var (burst, coins) = AddBurst();
        var ended = 0;
        burst.startParticle(0.5f, () => ended++);
        var most = 0;
        for (var i = 0; i < 30; i++)
        {
            Steps(1);
            most = Math.Max(most, coins.Live.Length);
            // The burst is asked again on each step while it runs and must ignore the call. If it
            // took over the new callback, the test would fail when the coins are gone.
            burst.startParticle(0.5f, () => Assert.Fail("a burst that runs keeps its callback"));
        }
        Assert.InRange(most, 30, 200);
        Steps(300);
        Assert.Equal((1, false), (ended, burst.Node.Active));
    }

    [Fact]
    public void A_burst_that_was_hidden_does_not_hold_up_the_next()
    {
        var (burst, coins) = AddBurst();
        burst.startParticle(1, () => Assert.Fail("hidden"));
        Steps(3);
        // Hiding drops the burst without telling its callback, and the next start must not take it
        // for one that still runs.
        burst.Node.Active = false;
        var ended = false;
        burst.startParticle(0, () => ended = true);
        Steps(5);
        // Even a duration of 0 releases coins.
        Assert.NotEqual(0, coins.Live.Length);
        Steps(300);
        Assert.True(ended);
    }

    [Fact]
    public void Effects_played_together_end_with_the_last()
    {
        var effects = new[] { 0.1f, 0.5f }
            .Select(seconds =>
                new Node("effect", Root).Add<Particles>(p => (p.Rate, p.Duration, p.Life) = (60, seconds, 0.1f))
            )
            .ToArray();
        var tool = new Node("tool", Root).Add<ParticleTool>(t => t.m_artParitcleSystem = effects);
        Assert.All(effects, effect => Assert.False(effect.Node.Active));
        var ended = 0;
        tool.g_OnPlayFinishCallBack = () => ended++;
        tool.play();
        // The first effect needs 0.1 + 0.1 seconds and the second 0.5 + 0.1, so at this point the
        // tool still waits for the longer one.
        Steps(20);
        Assert.Equal((0, true), (ended, tool.getIsPlaying()));
        Steps(40);
        Assert.Equal((1, false), (ended, tool.getIsPlaying()));
        Assert.All(effects, effect => Assert.False(effect.Node.Active));
    }

    [Fact]
    public void A_score_runs_up_rests_and_flies_off()
    {
        var told = new List<string>();
        var show = new Node("score", Root).Add<UIShowScoreMgr>(s =>
        {
            s.m_Coins = new Node("coins", s.Node).Add<Particles>();
            (s.m_NumParent, s.m_Target) = (new Node("digits", s.Node), new Node("target", s.Node));
            s.m_Target.LocalPosition = new(400, 200, 0);
            (s.m_NumberTemplate, s.m_iNumberDigit) = (
                new Template(() =>
                {
                    var digit = new Node("digit");
                    digit.Add<Sprite>(sprite => sprite.SetSize(30, 40));
                    return digit;
                }),
                6
            );
            s.onScoreNumShowIdle = number => told.Add($"counted {number}");
            s.onScoreShowEnd = number => told.Add($"gone {number}");
        });
        show.PlayScoreShow(1200, 10);
        var shown = new List<int>();
        while (told.Count == 0)
        {
            Steps(1);
            // A digit counts as shown at full alpha. The counts must already be in order, so no
            // digit disappears on the way to the four of 1200, although there are places for six.
            shown.Add(show.m_NumParent.Children.Count(digit => digit.Need<Widget>().Alpha == 1));
            Assert.True(shown.Count < 300);
        }
        Assert.Equal(4, shown[^1]);
        Assert.Equal(shown.Order(), shown);
        // The end comes on the 25th step after the count, so 10 + 14 steps must still leave a
        // single entry.
        Steps(10 + 14);
        Assert.Single(told);
        Steps(1);
        Assert.Equal(["counted 1200", "gone 1200"], told);
        Assert.Equal(Vector3.Zero, show.m_NumParent.LocalPosition);
    }

    [Fact]
    public void Highlights_shine_in_turn_and_go_dark_again()
    {
        var parent = new Node("shine", Root);
        var lights = Enumerable.Range(0, 3).Select(_ => new Node("light", parent).Add<Sprite>()).ToArray();
        parent.Add<ShineLoopAni>(shine => (shine.m_fDuration, shine.m_fIntervial) = (0.2f, 0.3f));
        var order = new List<int>();
        for (var i = 0; i < 80; i++)
        {
            Steps(1);
            var lit = Array.FindIndex(lights, light => light.Alpha > 0.95f);
            // With nothing recorded the last entry reads -1 and not 0, so the first light is noted
            // too. A light that stays bright over several steps is noted once.
            if (lit >= 0 && order.LastOrDefault(-1) != lit)
                order.Add(lit);
        }
        Assert.Equal([0, 1, 2, 0], order);
    }

    [Theory]
    [InlineData(1, 0.95f, 0.05f)]
    [InlineData(-2, -0.9f, -0.1f)]
    public void A_scrolled_picture_wraps_and_stops_at_its_start(float speed, float from, float to)
    {
        var picture = new Node("picture", Root).Add<Picture>();
        var scroll = picture.Node.Add<AniUVMove_SolidMasked>(s => (s.m_utPic, s.m_fUVSpeed_Y) = (picture, 0));
        // At ten steps a second the first step brings the offset to the start value and the second
        // adds speed / 10: 0.95 + 0.1 = 1.05 wraps to 0.05, and -0.9 - 0.2 = -1.1 wraps to -0.1,
        // so the sign is kept.
        Time.Rate = 10;
        scroll.setUVSpeed_X(from * 10);
        scroll.start();
        Steps(1);
        scroll.setUVSpeed_X(speed);
        Steps(1);
        Assert.Equal(to, picture.UvRect.X, 0.001f);
        var material = new Material();
        picture.OnRender.Call(material);
        // The material must get the same wrapped offset as the picture when it is rendered.
        Assert.Equal(to, material.GetFloat("_CorrectX"), 0.001f);
        scroll.stop();
        Assert.Equal(0, picture.UvRect.X);
    }

    private static (CoinsParticleControl, Particles) AddBurst()
    {
        var node = new Node("burst", Root) { LocalPosition = new(-300, -200, 0) };
        var coins = node.Add<Particles>(p => (p.Life, p.Speed) = (3, 300));
        var target = new Node("wallet", Root) { LocalPosition = new(200, 150, 0) };
        return (node.Add<CoinsParticleControl>(b => (b.m_tfTarget, b.m_CoinParticleSystem) = (target, coins)), coins);
    }
}
