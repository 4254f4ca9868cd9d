using Engine;
using Game251;
using Lobby;
using Public;

namespace Tests.Games;

/// <summary>What has to hold, whatever he has pressed before.</summary>
internal sealed partial class Evening
{
    /// <summary>Nothing may last longer: neither a cover, nor a round, nor the way home.</summary>
    private const int LongestMinutes = 6;
    private const int LongestCoverSeconds = 60;

    private const int QuestionToQuit = 12008;

    /// <summary>"The connection to the server is lost."</summary>
    private const int LostConnection = 12062;

    /// <summary>So long after the last blow to the line the client may still find out.</summary>
    private const int LongestPainSeconds = 90;

    private double lineHurt;

    private PlayController? watched;
    private int spinsTried;

    /// <summary>The panel of the machine that he plays at.</summary>
    private static GameControlPanel? Machine =>
        Root.IsInGame && GameFramework.HasSpins(Root.GameID)
            ? Scenes.Current.GetBelow<GameControlPanel>().FirstOrDefault()
            : null;

    /// <summary>In the hall, where nothing lies over the shop's button or the games.</summary>
    private static bool IsHome =>
        Root.IsInLobby
        && !IsCovered
        && Bar is { } bar
        && IsOnTop(bar.m_uiBtnBuy.Node)
        && Scenes.Current.GetBelow<GameLogoItem>().Any(logo => IsReachable(logo.Node));

    private static bool IsEventThere => Stage.Persistent.GetBelow<ActivityMgr>().Any(it => it.m_goTimeBoard.Active);

    /// <summary>Neither a round nor a stake at a table has taken some of it.</summary>
    private bool CanCompareMoney =>
        Root.lobby.IsAlive()
        && (Root.IsInLobby || Root.IsInGame && BasicInfo.BackEnabled)
        && Account.TableStakes.Count == 0;

    private static string ShownMoney =>
        Root.lobby?.basicInfo?.m_lblPlayerCoins is { Running: true } coins ? coins.Text : "nothing";

    /// <summary>Leaves whatever he is in; a machine must be ready for the next player, and the hall must work.</summary>
    private void GoHome()
    {
        Note("goes home");
        guest.HoldsDownloads = false;
        SpinOnceMore();
        for (var begin = Minute; !IsHome; Wait(1))
        {
            if (Minute - begin > LongestMinutes)
                throw new Fault($"There is no way home. {Sight}");
            if (Machine != null)
                guest.Answer();
            CloseSomething();
        }
        if (!Bar!.m_uiBtnBuy.Interactable)
            throw new Fault("The shop is dead.");
        for (var begin = Second; Audible.Music == ""; Wait(1))
            if (Second - begin > 10)
                throw new Fault("The hall has no music.");
        for (var begin = Minute; !IsEventThere; Wait(1))
            if (Minute - begin > 1)
                throw new Fault($"The event is missing in the hall. {Sight}");
        CompareMoney();
    }

    /// <summary>Once the round is over and nothing lies over the spin button any more, it is lit and begins another.</summary>
    private void SpinOnceMore()
    {
        // or the press would be the second half of a double click that has closed a window over the button
        Wait(1);
        // in a tournament the bar shows other sums
        var (machine, begin, hasCompared) = (Scenes.Current, Minute, Game251Main.IsInTournamentGame);
        for (; Scenes.Current == machine && !IsCovered && Machine is { } panel; Wait(1))
        {
            var spin = machine.GetBelow<PlayController>().First();
            if (Minute - begin > LongestMinutes)
                throw new Fault($"The spin button says {spin.State} for ever. {Sight}");
            if (!IsOnTop(spin.m_btnPlay.Node) || PlayController.IsChoosingCount)
                CloseSomething();
            else if (PlayController.IsAutoPlay)
                Press(spin.m_btnPlay.Node);
            else if (!panel.IsGameIdle() || Game251Main.IsTournamentTimeOut)
                guest.Answer();
            else if (!hasCompared)
            {
                CompareMoney();
                ComparePrice(panel);
                hasCompared = true;
            }
            else if (!panel.IsCurrentBetValueAvailable)
                return;
            else
            {
                if (spin.State != PlayController.EState.CanPlay)
                    throw new Fault($"The spin button is dark: {spin.State}. {Sight}");
                Input.InjectClick(Flat(spin.m_btnPlay.Node.Position));
                guest.Frames(5);
                spinsTried++;
                if (panel.IsGameIdle() && IsOnTop(spin.m_btnPlay.Node))
                    throw new Fault($"The spin button begins nothing. {Sight}");
                return;
            }
        }
    }

    /// <summary>Whatever he has been told must be written down by then; the coin found last may not have been told yet.</summary>
    private void KillProgram()
    {
        Note("the program is killed");
        var (player, coins, told) = (Account.UserId, Account.Coins.Balance, BasicInfo.Money);
        guest.Kill();
        var found = guest.House.Accounts.All.SingleOrDefault(account => account.UserId == player);
        var lost = coins - found?.Coins.Balance;
        if (lost != 0 && (lost != 1 || told == coins))
            throw new Fault($"{coins:N0} coins before ({told:N0} told), {found?.Coins.Balance:N0} after.");
    }

    /// <summary>Tells of a bet that is made while something lies over the button that would stop the series.</summary>
    private void WatchBets()
    {
        if (Scenes.Current.GetBelow<PlayController>().FirstOrDefault() is not { } spin || spin == watched)
            return;
        watched = spin;
        spin.m_onPlay.Add(() =>
        {
            if (HitTest.Top(Flat(spin.m_btnPlay.Node.Position)) is var top && top != spin.m_btnPlay.Node)
                guest.Errors.Add($"A bet is made under {top?.Path}");
        });
    }

    private void HurtLine()
    {
        guest.CutLine();
        lineHurt = Second;
    }

    /// <summary>What nothing that he does may bring about.</summary>
    private void LookForStrayThings()
    {
        if (Root.IsInGame && !IsCovered && Game251Main.Instance is { tournamentLobby.Node.Active: true })
            throw new Fault($"The tournament's page lies over a game. {Sight}");
        if (Audible.Music.Contains(','))
            throw new Fault($"Two pieces of music at once: {Audible.Music}. {Sight}");
        if (
            UIMsgBox.IsShow
            && Second - lineHurt > LongestPainSeconds
            && Texts.Contains(Utility.ZibUtility.GetSystemMsg(LostConnection))
        )
            throw new Fault($"The connection is lost, and nobody has touched it. {Sight}");
    }

    private void CloseSomething()
    {
        if (dice.Next(3) == 0)
            PressSomething();
        else
            PressBack();
    }

    /// <summary>A prize may wait for its button: he presses that on his way home, where nothing is left to wait for.</summary>
    private void LookAtMoney()
    {
        Note("looks at his money");
        if (!IsMoneyRight())
            GoHome();
    }

    private void CompareMoney()
    {
        if (!IsMoneyRight())
            throw new Fault($"The bar says {ShownMoney}, the house {Account.Coins.ToTell:N0}. {Sight}");
    }

    /// <summary>What a spin costs, which a discount lowers as long as it runs.</summary>
    private void ComparePrice(GameControlPanel panel)
    {
        for (var begin = Second; panel.BetCostValue != PriceOf(panel.TotalBetValue); Wait(1))
            if (Second - begin > 10)
                throw new Fault($"A spin costs {PriceOf(panel.TotalBetValue):N0}, not {panel.BetCostValue:N0}.");

        long PriceOf(int bet) => Discount.RunsAt(guest.Now) ? Discount.CostOf(bet) : bet;
    }

    /// <summary>Nothing is pressed meanwhile, so that all that flies or counts can come to rest.</summary>
    private bool IsMoneyRight()
    {
        for (var begin = Minute; ShownMoney != $"{Account.Coins.ToTell:N0}"; Wait(1))
            if (Minute - begin > 1)
                return false;
        return true;
    }
}
