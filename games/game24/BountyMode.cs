using System.Collections;
using Engine;
using Games.Kit;
using Public;
using Utility;

namespace Game24;

/// <summary>
/// The course of a bounty: thirty games at a bet that the machine sets, the last eight of them on one line. Each part has
/// its own ring and performer; where the bet changes, the machine tells it, and the music changes too.
/// </summary>
public sealed class BountyMode(SlotScene kit, SoundHolder sound, Clown clown)
{
    public const string Ring = "bounty";
    public const string LionRing = "lions";
    public const string FinaleRing = "finale";

    /// <summary>Left of the bounty when the lion takes the elephant's place: so many equal games need a change.</summary>
    private const int LionGames = 19;

    private const int BetOfThree = 124002;
    private const int BetOfOne = 124001;
    private const string Opening = "大獎勵局";
    private const string Lion = "獅子跳火圈";
    private const string LastEight = "最後八局";
    private const string BetIsForced = "獎勵局的押注由機台決定。";

    private readonly Title title = new(kit, Opening, Lion, LastEight);
    private readonly FeatureWin end = new(kit, Opening, "#ff60c0");
    private int rememberBet = 1;
    private int message;
    private int timesBefore;

    /// <summary>What the next game is played for.</summary>
    public Stake Stake { get; private set; }

    /// <summary>The nose is lit: a bounty will come.</summary>
    public bool HasChance { get; set; }

    private GameControlPanelWidget Panel => kit.Panel;

    private string World =>
        !Stake.IsBounty ? ""
        : Stake.IsFinale ? FinaleRing
        : Stake.BountyTimes <= LionGames ? LionRing
        : Ring;

    private string Part =>
        World switch
        {
            FinaleRing => LastEight,
            LionRing => Lion,
            _ => Opening,
        };

    /// <summary>The player has set another bet, or the machine has.</summary>
    public void TakeBet()
    {
        Stake = Stake with { Level = LevelOf(Panel) };
        if (!Stake.IsBounty)
            rememberBet = Stake.Level;
    }

    /// <summary>The machine's login tells of a bounty that goes on.</summary>
    public void Resume(int round, int times)
    {
        Set(round, times);
        // the program may have been closed in the game that opened it
        if (times == Stake.BountyGames)
            clown.Sum.Clear();
        kit.Worlds.Show(World, 0);
        PlayMusic();
        ShowSum();
        if (!Stake.IsBounty)
            return;
        Panel.SetBtnBetEnabled(false);
        Panel.BetLock = BetIsForced;
        AutoBet(Stake.LevelOfBounty(times));
        TellBet(_ => Panel.CheckBetValueAvailable());
    }

    /// <summary>For a routine: the game is over, and another part of the bounty may begin, or the bounty ends.</summary>
    /// <param name="points">That the game has won.</param>
    public IEnumerator GoOn(int round, int times, int points)
    {
        timesBefore = Stake.BountyTimes;
        var wasBounty = Stake.IsBounty;
        Set(round, times);
        if (wasBounty)
            clown.Sum.Add(points);
        else if (Stake.IsBounty)
            clown.Sum.Clear();
        if (kit.Worlds.Current.Name == World)
            yield break;
        if (wasBounty && !Stake.IsBounty)
        {
            sound.PlaySound(Sounds.Fanfare);
            yield return end.Tell(clown.Sum.Win);
        }
        ShowSum();
        if (Stake.IsBounty)
        {
            sound.PlaySound(Sounds.Fanfare);
            title.Open(Part);
            yield return Wait.Seconds(1.6f);
            title.Close();
        }
        PlayMusic();
        yield return kit.Worlds.GoTo(World);
    }

    /// <summary>The panel is about to take the next bet.</summary>
    public void PrepareBet(bool hasReplay)
    {
        AutoBet(Stake.IsBounty ? Stake.LevelOfBounty(Stake.BountyTimes) : rememberBet);
        Panel.BetLock =
            Stake.IsBounty ? BetIsForced
            : hasReplay ? "再玩一次的押注不能更改。"
            : null;
        var begins = Stake.BountyTimes is Stake.BountyGames or Stake.FinaleGames && Stake.BountyTimes != timesBefore;
        if (begins && !GameControlPanel.IsAutoPlay)
            Panel.Run(TellWhenIdle());
    }

    /// <summary>In a bounty its own, otherwise a livelier one while the nose is lit.</summary>
    public void PlayMusic()
    {
        var music =
            Stake.IsFinale ? Sounds.Finale
            : Stake.IsBounty ? Sounds.Bounty
            : HasChance ? Sounds.Chance
            : Sounds.Funfair;
        if (!sound.IsMusicPlaying(music))
            sound.StartMusic(music, fade: true);
    }

    public void Close() => UIMsgBox.RemoveMessage(message);

    private static int LevelOf(GameControlPanel panel) =>
        panel.OneBetValue == 0 ? 0 : Math.Min(panel.TotalBetValue / panel.OneBetValue, Stake.MostLevels);

    private void Set(int round, int times)
    {
        Stake = new(Stake.Level, round, times);
        GameControlPanel.IsFeatureOpen = Stake.IsBounty;
    }

    private void ShowSum()
    {
        clown.Sum.Show(Stake.IsBounty);
        clown.Lamps.ShowReplaySign(!Stake.IsBounty);
    }

    private void AutoBet(int level)
    {
        if (Stake.Level != level)
            Panel.TotalBetValue = level * Panel.OneBetValue;
        Panel.UpdatePlayButtonStatus();
    }

    /// <summary>Not over what the lobby shows after a round.</summary>
    private IEnumerator TellWhenIdle()
    {
        yield return Wait.While(() => !Panel.IsGameIdle());
        TellBet(null);
    }

    /// <summary>How many games follow at the machine's bet. Each message takes the place of the one before.</summary>
    private void TellBet(UIMsgBox.OnClickEvent? onOk)
    {
        Close();
        var (text, games) = Stake.IsFinale
            ? (BetOfOne, Stake.BountyTimes)
            : (BetOfThree, Stake.BountyTimes - Stake.FinaleGames);
        var bet = ZibUtility.GetNumberWithComma(Panel.TotalBetValue);
        message = UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text, games, bet), onOk);
    }
}
