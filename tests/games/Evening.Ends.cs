using Engine;
using Game251;
using House;
using Lobby;
using Public;

namespace Tests.Games;

/// <summary>What ends, wherever he is and whatever lies open; and the tournament, where levels rise in mid-game.</summary>
internal sealed partial class Evening
{
    private const string PlayOfferedGame = "馬上玩";

    private static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(15);

    /// <summary>What he has come through, and how often: who changes one of these things plays the evenings that had it.</summary>
    private readonly SortedDictionary<string, int> met = [];

    private (EventRun? Event, TournamentRound Tournament, bool HasDiscount) last;
    private bool hasNewLevel;

    /// <summary>Every third evening is spent there, as often as he comes home.</summary>
    private bool LikesTournaments => seed % 3 == 0;

    private static bool IsInTournament => Game251Main.IsInTournamentGame && Root.IsInGame && !IsCovered;

    private EventRun Event => guest.House.Calendar.On(Days.Of(guest.Now))!;

    private Discount Discount => Root.lobby.IsAlive() ? Account.Discount : Discount.None;

    private void Meet(string what) => met[what] = met.GetValueOrDefault(what) + 1;

    /// <summary>From fifteen seconds to a night.</summary>
    private void Sleep() => Sleep(ShortestSleep * Math.Pow(2000, dice.NextDouble()));

    /// <summary>He comes back just before something ends.</summary>
    private void SleepTowards(params DateTime[] ends)
    {
        var time = ends[dice.Next(ends.Length)] - guest.Now - TimeSpan.FromSeconds(dice.Next(5, 120));
        if (time > ShortestSleep)
            Sleep(time);
    }

    private void Sleep(TimeSpan time)
    {
        Note($"the machine sleeps for {time:h\\:mm\\:ss}");
        Meet(Machine?.IsGameIdle() == false ? "sleep in a round" : "sleep");
        guest.Sleep(time);
        coveredSince = lineHurt = Second;
    }

    /// <summary>
    /// The hours of a tournament that were on their way when the machine fell asleep are those of an old one when they come.
    /// The client says so; the new ones follow.
    /// </summary>
    private void ForgetOldNews()
    {
        if (Second - lineHurt < LongestCoverSeconds)
            lock (guest.Errors)
                guest.Errors.RemoveAll(error => error.StartsWith("時間資料錯誤"));
    }

    /// <summary>Only the house's date: what the client counts down by itself goes on there as long as here.</summary>
    private void JumpTo(DateTime date)
    {
        Account.Discount = Discount with { End = Discount.End + (date - guest.Now) };
        guest.Now = date;
    }

    private void GetDiscount()
    {
        Note("gets a discount");
        Account.GrantDiscount(50, minutes: dice.Next(1, 4), guest.Now);
    }

    /// <summary>From the hall to the page, from there to the game that suits him, and up the levels there.</summary>
    /// <returns>False if he does something else.</returns>
    private bool PlayTournament()
    {
        if (IsHome)
        {
            if (dice.Next(2) == 0)
                SleepTowards(TournamentRound.At(guest.Now).End);
            Note("goes to the tournament");
            GameSelectHandler.changeToGameHall(Game251Main.gameID, askBeforeDownload: true);
        }
        else if (
            Game251Main.Instance?.tournamentLobby is { Node.Active: true } page
            && page.tournamentItems[Tournament.PlaceOf(Account.Level)].logoButton.Node is var logo
            && IsReachable(logo)
        )
        {
            Note("sits down in the tournament");
            Press(logo);
        }
        else if (IsInTournament && hasNewLevel)
            PressOneOf(
                TargetsAmong(Stage.Persistent.GetBelow<LevelUpControl>().SelectMany(it => it.Node.GetBelow<Touch>()))
            );
        else if (IsInTournament && Scenes.Current.GetBelow<PlayController>().FirstOrDefault() is { } button)
        {
            Note("spins for a new level");
            Account.GainExperience(Account.ExperienceToGo - 1);
            Press(button.m_btnPlay.Node);
        }
        else
            return false;
        return true;
    }

    private void Watch()
    {
        var now = (Event, Tournament: TournamentRound.At(guest.Now), HasDiscount: Discount.RunsAt(guest.Now));
        var open = Overlay.IsWindowShown || UIMsgBox.IsShow ? " under something open" : "";
        if (last.Event != null && last.Event != now.Event)
            Meet($"end of an event{open}");
        if (last.HasDiscount && !now.HasDiscount)
            Meet($"end of a discount{open}");
        if (last.Tournament != now.Tournament && IsInTournament)
            Meet($"end of a tournament in its game{open}");
        last = now;
        var isGreeted = IsInTournament && Root.lobby?.g_LevelUpPacketParse.IsOpenLevel == true;
        if (isGreeted && !hasNewLevel)
            Meet("new level in a tournament");
        hasNewLevel = isGreeted;
    }
}
