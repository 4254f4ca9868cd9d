using Games.Kit;

namespace Desktop;

/// <summary>What one game costs. Its bot plays it, beginning with a feature.</summary>
/// <param name="Enter">Milliseconds from the card of the downloaded game until it can be played.</param>
/// <param name="Leave">Milliseconds from the back key until the hall is there.</param>
/// <param name="Overdraw">At rest.</param>
/// <param name="Draws">Draw calls of the busiest frame.</param>
/// <param name="Step">The median of a step's milliseconds, drawing lists included, round after round.</param>
/// <param name="Memory">Megabytes that the program takes after those rounds.</param>
internal sealed record GameFigures(double Enter, double Leave, double Overdraw, int Draws, double Step, double Memory)
{
    private const int Frames = 2400;
    private const int BlinkFrames = 20;
    private const int LookFrames = 60;

    public static GameFigures Measure(IGame game)
    {
        var screen = Rehearsal.OpenHall("--deal", game.Traits.ResumedDeal ?? Croupier.Create(game.Number).Deals.Last());
        // the first visit fetches the game
        screen.Enter(game.Number, isPaced: false);
        var leave = screen.Leave();
        var enter = screen.Enter(game.Number);
        Rehearsal.TakeSeat();
        screen.Frames(120);
        var overdraw = screen.Overdraw;

        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = true;
        var (bot, whim, draws) = (game.Traits.Bot, new Random(1), 0);
        var hasPlayed = false;
        var step = screen.Median(
            Frames,
            frame =>
            {
                if (frame % LookFrames == 0)
                    Rehearsal.Show();
                draws = Math.Max(draws, screen.Painter.BatchCount);
                if (frame % BlinkFrames != 0)
                    return;
                hasPlayed |= bot.IsPlaying;
                if (!bot.IsPlaying)
                    bot.Bet();
                bot.Choose(whim);
            }
        );
        if (!hasPlayed)
            throw new InvalidOperationException($"The bot of game {game.Number} has not begun a round.");
        return new(enter.TotalMilliseconds, leave.TotalMilliseconds, overdraw, draws, step, Rehearsal.Megabytes());
    }
}
