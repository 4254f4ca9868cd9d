/*
 * Plays one spin through the steps that its base class calls. While the reels run, the omen
 * handler turns the counted wolves and grannies into stop times and frames; afterwards the coins
 * are collected and the win is shown. Further overrides play the bonus, announce free games, lock
 * wilds and show the final total. Build must have run before the others, because it creates the
 * notices and the omen handler, and it needs Sounds and m_bonusGameMgr to be set already. Steps
 * that take time are routines, and each yields until its animation or notice is over.
 */
using System.Collections;
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>Shows a spin: first its paw coins, which fly into the basket, then its win.</summary>
public sealed class NormalView : MeterView
{
    // in seconds

    private const float frameUpdateTime = 0.06f;
    private const float flyingCoinDuration = 0.5f;
    private const float ShakeHeadDuration = 2.2f;
    private const float TurnToWildDuration = 1.8f;

    private const float FlownCoinSize = 0.6f;

    /// <summary>To either side of its middle.</summary>
    private const float LineWidth = 5.5f;

    /// <summary>A paw coin turns for as long as so many pictures take, and then flies off.</summary>
    private const int Sprite_Quantity = 44;

    private OmenEffectHandler omenHandler = null!;

    public MsgPanel msgPanel { get; private set; } = null!;

    // set by the scene

    public BonusGameMgr m_bonusGameMgr { get; set; } = null!;

    /// <summary>The wolves have been counted, and are enough.</summary>
    public Signal Howled { get; } = new();

    protected override FlowControlTimer Timer { get; } = new(0.32f, 0.8f, 0.3f, 0.67f, 0.167f, 2, 0.167f);

    private CoinCollector Collector => (CoinCollector)m_coinCollector;

    /// <summary>
    /// The bonus manager gets the same sounds and notices as this view, so both must be handed over
    /// before a bonus is played.
    /// </summary>
    public override void Build(SlotScene kit, MeterRules rules)
    {
        base.Build(kit, rules);
        foreach (var line in Board.Lines.m_listShowLine)
        {
            line.setLineWidth(LineWidth);
            line.setImageColor(Color.FromHex("#ffe070"));
        }
        (omenHandler, msgPanel) = (new(kit), new(kit));
        (m_bonusGameMgr.Sounds, m_bonusGameMgr.messagePanel) = (Sounds, msgPanel);
    }

    protected internal override IEnumerator Play()
    {
        Collector.m_hint.Close();
        return base.Play();
    }

    /// <summary>
    /// The handler also keeps these omens for ShowOmen, so this has to run before the reels are
    /// told to stop. Its times add up: with an omen on reel 2 only, the reels from 0 begin to stop
    /// at 0.15, 0.3, 1.4 and 1.55 seconds.
    /// </summary>
    protected override float[] StopTimesOf(RoundData round) =>
        omenHandler.SetReelStopTime(GameData.FindOmenFramePos(round));

    protected override void OnReelTold(int column)
    {
        // Looks one reel ahead, so that the frame shines on the reel that is still running. After
        // the last column the index lies past the end, and ShowOmen returns false.
        if (omenHandler.ShowOmen(column + 1))
            Sounds.At(Moment.Omen);
    }

    /// <summary>
    /// A wolf or granny behind a reel without one does not count, and lands with the plain sound.
    /// </summary>
    protected override Moment LandingOf(int column) =>
        CountedOn(column).Any() ? Moment.ReelLandedWithFreeGameIcon : Moment.ReelLanded;

    protected override void OnReelLanded(int column)
    {
        base.OnReelLanded(column);
        // Without a result CountedOn is empty, so CurrentRoundData is not touched here.
        foreach (var cell in CountedOn(column))
            Board.Breathe(cell, CurrentRoundData!.g_iArrIcons[cell]);
    }

    protected override IEnumerator ShowBaseRound(RoundData round)
    {
        yield return CollectCoins(round);
        yield return ShowWin(round);
    }

    protected override void PlayWinningIcons(RoundData round)
    {
        // The counted icons have been breathing since they landed, and are put to rest before the
        // winning icons move.
        foreach (var cell in round.FreeGameCells)
            Board.Rest(cell);
        Board.ShowLockedWilds(false);
        base.PlayWinningIcons(round);
    }

    protected override IEnumerator FlyCoin(int cell)
    {
        // The place stays at the cell and holds both the faint print and the coin, so only the
        // coin moves away.
        var place = Board.AddCoinPlace(cell);
        Board.Hide(cell);
        // its print stays in the empty cell
        place.AddSprite(SymbolNames.Picture(GameData.COIN_INDEX), 0, 0, 84, 84, Kit.Bundle).Alpha = 0.35f;
        var coin = Coin.Create(place, Kit.Bundle, Board.CoinValue, Sprite_Quantity * frameUpdateTime);
        // 44 waits of 0.06 seconds make about 2.64 seconds, the same time that the coin was given
        // for its turning.
        for (var picture = 0; picture < Sprite_Quantity; picture++)
            yield return Wait.Seconds(frameUpdateTime);
        // The clip moves the coin relative to its place, so the basket's position has to be
        // converted into that space.
        var target = place.ToLocal(Collector.Destination.Position);
        // one after the other, and in an arc
        var seconds = flyingCoinDuration + cell % GameData.Height * 0.05f;
        // A coin needs 0.05 seconds more for each row, from 0.5 seconds in row 0 to 0.6 in row 2.
        // The different easing of X and Y bends the path.
        coin.Play(
            new Clip()
                .X((0, 0), (seconds, target.X, Ease.InOutSine))
                .Y((0, 0), (seconds, target.Y, Ease.InBack))
                .Scale((0, 1), (seconds, FlownCoinSize))
        );
        yield return Wait.Seconds(seconds);
        coin.Active = false;
    }

    protected override IEnumerator PlayBonusGame()
    {
        Collector.m_hint.Close();
        yield return m_bonusGameMgr.PlayBonusGame(Result.Outcome, Collector.ResetMeter);
        // The win reaches the score only when the bonus routine has finished, so the panel does
        // not give the result away.
        Panel.ScoreValue += Result.Outcome.BonusWin;
    }

    protected override IEnumerator AnnounceFreeGames(RoundData round, int left, bool inFreeGame)
    {
        Sounds.At(Moment.FreeGamesWon);
        // A resumed game skips the howl and goes straight to the notice.
        if (!IsResumed)
            yield return Howl(round);
        Collector.m_hint.Close();
        Sounds.At(Moment.StartNotice);
        var notice = inFreeGame ? msgPanel.freeGameAdded : msgPanel.freeGameEntry;
        notice.Open(left);
        yield return inFreeGame ? Wait.Seconds(MsgPanel.StayTime) : notice.AwaitButton(MsgPanel.autoPlayWait);
        // Only the entry waits for its button, then tells the server and changes the scenery.
        // Further games won during free games just show their notice for 2.2 seconds.
        if (!inFreeGame)
        {
            Flow.Send(Heads.SpecialGame);
            Kit.Worlds.Change("free", Collector.CloseCollector);
        }
        notice.Close();
        yield return notice.UntilGone();
        // the grannies wait until they can be seen
        yield return Wait.While(() => Kit.Worlds.Curtain!.Node.Active);
    }

    protected override void ShowFreeGameSign(int left) => Panel.ShowFreeSpinsLeft(left);

    protected override IEnumerator TurnToWilds(RoundData round)
    {
        if (round.NewWildCells.Length > 0)
        {
            Sounds.At(Moment.ToWild);
            ClearBoard();
            // The change takes 1.44 seconds of the 1.8 waited below, which leaves the finished
            // wilds in view for a moment.
            foreach (var cell in round.NewWildCells)
                Board.TurnToWild(cell, TurnToWildDuration * 0.8f);
            yield return Wait.Seconds(TurnToWildDuration);
        }
        // Sent even when no cell turns wild, because this moment starts the music of the free
        // games.
        Sounds.At(Moment.FreeGamesGoOn);
    }

    protected override IEnumerator ShowFreeGameResult()
    {
        Sounds.At(Moment.ResultNotice);
        var notice = msgPanel.freeGameExit;
        // Round 0 is the spin that won the free games, and its score is left out. Scores of 100,
        // 30, 0 and 50 show 80.
        notice.Open(Result.Rounds.Skip(1).Sum(round => round.g_lScore));
        Board.ResetLockedWilds();
        ClearBoard();
        yield return notice.AwaitButton(MsgPanel.autoPlayWait);
        Kit.Worlds.Change("", Collector.OpenCollector);
        notice.Close();
        yield return notice.UntilGone();
    }

    /// <summary>None when the reels stop without a result.</summary>
    private IEnumerable<int> CountedOn(int reel) =>
        Flow.Result == null ? [] : GameData.CountedOn(CurrentRoundData!, reel);

    private IEnumerator Howl(RoundData round)
    {
        Sounds.At(Moment.Entering);
        // The scene has hooked the wolf's cheer to this signal, so it starts together with the
        // icons' celebration.
        Howled.Call();
        ClearBoard();
        foreach (var cell in round.FreeGameCells)
            Board.Celebrate(cell, round.g_iArrIcons[cell]);
        yield return Wait.Seconds(ShakeHeadDuration);
    }
}
