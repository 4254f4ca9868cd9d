/*
 * Drives the countdown and count-up timers and checks the text they show, the events they raise
 * and how they behave at zero. Plain CountDownTime objects have no node, so a test ticks them by
 * hand with doTick, while the shower components hang on nodes and move on with Steps from the base
 * stage. The callbacks and formats are set before a time is started, because the first text may
 * already depend on them. Time itself comes from the stage's manual clock, so hours pass without
 * waiting.
 */
using Engine;
using Public;

namespace Tests.Client;

public class TimeTests : TestStage
{
    [Fact]
    public void A_countdown_tells_each_second_and_then_its_end()
    {
        var told = new List<string>();
        var countdown = new CountDownTime(() => told.Add("over"), told.Add);
        countdown.registerCountDownTime(2);
        Assert.Equal("00:00:02", countdown.getDateTimeFormat());
        // Two seconds take about 120 ticks at 60 a second. The ticks left over prove that the end
        // is told once and that nothing follows it.
        for (var i = 0; i < 200; i++)
            countdown.doTick();
        Assert.Equal(["00:00:01", "00:00:00", "over"], told);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void A_countdown_without_time_never_runs(int seconds)
    {
        // Both callbacks fail the test, so a single tick or end from a time of zero or less is
        // caught.
        var countdown = new CountDownTime(() => Assert.Fail("over"), _ => Assert.Fail("ticked"));
        countdown.registerCountDownTime(seconds);
        for (var i = 0; i < 100; i++)
            countdown.doTick();
    }

    [Fact]
    public void A_day_is_borrowed_from_when_its_clock_runs_out()
    {
        var countdown = new CountDownTime();
        // The span is one day, 86400 seconds. One count leaves 86399, so the day falls to 0 and
        // the clock jumps to 23:59:59.
        countdown.registerCountDownTime(new DateTime(2026, 1, 1), new DateTime(2026, 1, 2));
        countdown.doCountDown();
        countdown.setDateTimeFormat();
        Assert.Equal(("23:59:59", 86399), (countdown.getDateTimeFormat(), countdown.getNowTotalSecond()));
    }

    /// <summary>
    /// A day or more shows whole days only, so 29 hours read "1 DAY". The clock format drops the
    /// day, and 60.5 seconds count as 61.
    /// </summary>
    [Theory]
    [InlineData(CountDownTimeShower.Format.DayOrTime, "1.05:00:00", "1 DAY")]
    [InlineData(CountDownTimeShower.Format.DayOrTime, "2.00:00:00", "2 DAYS")]
    [InlineData(CountDownTimeShower.Format.DayOrTime, "23:00:01", "23:00:01")]
    [InlineData(CountDownTimeShower.Format.HourAndMinuteAndSecond, "1.02:03:04", "02:03:04")]
    [InlineData(CountDownTimeShower.Format.OnlySecond, "00:01:00.5", "61")]
    public void A_countdown_label_writes_the_time_in_its_format(
        CountDownTimeShower.Format format,
        string time,
        string text
    )
    {
        var shower = Add<CountDownTimeShower>();
        shower.format = format;
        // This format fills in one number, so its text needs a single placeholder.
        if (format == CountDownTimeShower.Format.OnlySecond)
            shower.m_sTimeFormat = "{0}";
        shower.StartShowCountDownTime(TimeSpan.Parse(time));
        Assert.Equal(text, shower.TimeText);
    }

    [Fact]
    public void A_countdown_label_calls_once_and_goes_on_showing_zero()
    {
        var shower = Add<CountDownTimeShower>();
        var calls = 0;
        shower.SetTimeUpEvent(() => calls++);
        // Starting at zero raises no event. The event belongs to a time that has run down.
        shower.StartShowCountDownTime(TimeSpan.Zero);
        Steps(5);
        Assert.Equal(0, calls);
        shower.StartShowCountDownTime(TimeSpan.FromSeconds(1));
        Steps(100);
        Assert.Equal((1, "00:00:00", true), (calls, shower.TimeText, shower.Enabled));
    }

    [Fact]
    public void A_countdown_goes_on_while_the_machine_sleeps_unless_it_waits_for_the_player()
    {
        var told = new List<string>();
        var countdown = new CountDownTime(() => told.Add("over"), told.Add);
        countdown.registerCountDownTime(7200);
        var (shower, patient) = (Add<CountDownTimeShower>(), Add<CountDownTimeShower>());
        patient.WaitsForPlayer = true;
        shower.StartShowCountDownTime(TimeSpan.FromHours(2));
        patient.StartShowCountDownTime(TimeSpan.FromHours(2));

        // The whole seconds slept are taken off in one go, 7200 - 3600 = 3600, and told as one
        // text. The showers keep the fraction: 3599.5 shows 00:59:59, while the patient one loses
        // just a frame.
        Sleep(TimeSpan.FromSeconds(3600.5));
        Assert.Equal(["01:00:00"], told);
        Assert.Equal(("00:59:59", "01:59:59"), (shower.TimeText, patient.TimeText));
        // a short stall is worked off second by second
        Sleep(TimeSpan.FromSeconds(3.5));
        Assert.Equal(["01:00:00", "00:59:59"], told);
        // Eight hours exceed what is left, so the end is told without a text for zero before it.
        Sleep(TimeSpan.FromHours(8));
        Assert.Equal(["01:00:00", "00:59:59", "over"], told);
        Assert.Equal("00:00:00", shower.TimeText);

        // The step comes before the tick, so that the tick meets a frame that already knows of the
        // sleep.
        void Sleep(TimeSpan time)
        {
            ((ManualClock)Stage.Clock).Sleep(time);
            Steps(1);
            countdown.doTick();
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void An_hour_lasts_an_hour_at_any_frame_rate(int rate)
    {
        Time.Rate = rate;
        var shower = Add<CountDownTimeShower>();
        shower.StartShowCountDownTime(TimeSpan.FromHours(2));
        // This many steps make one hour at either rate, which leaves one of the two. The tolerance
        // allows for rounding summed over them.
        Steps(3600 * rate);
        Assert.Equal(3600, shower.ShowTime.TotalSeconds, 0.1);
    }

    [Fact]
    public void Time_counted_up_stops_at_its_most_and_blinks()
    {
        var shower = Add<AddTimeShower>();
        (shower.m_iMaxSecond, shower.m_sTimeFormat) = (61, "{0:00}:{1:00}");
        shower.StartAddTime();
        // One step past the limit of 61 seconds, which reads 01:01.
        Steps(61 * 60 + 1);
        Assert.Equal("01:01", shower.TimeText);
        var shown = new HashSet<bool>();
        for (var i = 0; i < 130; i++)
        {
            Steps(1);
            shown.Add(shower.m_lblTime.Enabled);
        }
        // Two values in the set mean that the label was seen both on and off.
        Assert.Equal(2, shown.Count);
    }

    [Theory]
    [InlineData(CountDownTimeCanvas.Format.Default, @"mm\:ss", "00:00")]
    [InlineData(CountDownTimeCanvas.Format.TotalSeconds, "0", "0")]
    public void A_countdown_that_ends_within_a_frame_shows_zero_and_switches_itself_off(
        CountDownTimeCanvas.Format format,
        string text,
        string zero
    )
    {
        var label = new Node("time", Root).Add<Label>();
        var countdown = label.Node.Add<CountDownTimeCanvas>(c =>
            (c.timeText, c.format, c.stringFormat) = (label, format, text)
        );
        var calls = 0;
        countdown.onTimeUp.Add(() => calls++);
        // 10 ms is shorter than a frame, so the first step overshoots the end. The text must still
        // be zero, not a negative time.
        countdown.StartShowCountDownTime(TimeSpan.FromMilliseconds(10));
        Steps(3);
        Assert.Equal((1, zero, false), (calls, label.Text, countdown.Enabled));
    }

    private static T Add<T>()
        where T : TimeShower, new()
    {
        var label = new Node("time", Root).Add<Label>();
        return label.Node.Add<T>(shower => shower.m_lblTime = label);
    }
}
