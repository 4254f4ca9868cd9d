/*
 * Shows the number of earned dice and a bar that fills towards the next one. Totals are either set
 * at once by setProgressAndDiceQuantity, or kept in latestQuantity while a bar or die animation
 * runs and shown when the die lands. A full bar calls onProgressAnimationFinish, which throws the
 * earned die; its landing updates the count and lets the bar go on with what is left over. Bonus
 * dice take a shorter path without the bar. Closing settles whatever is in flight by calling the
 * landing handlers directly.
 */
using System.Collections;
using Engine;

namespace Lobby.SnakesLadder;

/// <summary>The dice that spins have earned, and the way to the next one, above a game.</summary>
public sealed class DiceCollector : Component
{
    public const string Art = "dicecollector";

    private const string EVENT_GOSNAKELADDER = "收集器開啟蛇梯";
    private const float DieSeconds = 0.8f;

    private readonly EventSounds sounds = new(Art);
    private CollectorView view = null!;
    private CollectorTips m_tips = null!;
    /// <summary>
    /// Earned and bonus dice are separate so that both can fly at once. An active node means that
    /// its die is in the air, and both the throws and close rely on that.
    /// </summary>
    private Die earnedDie = null!;
    private Die bonusDie = null!;

    /// <summary>The count that a die in the air will show when it lands.</summary>
    private int latestQuantity;
    /// <summary>
    /// These two flags limit the flashes to one for each mark while the bar fills; playLightAnim
    /// clears both when progress reaches 1.
    /// </summary>
    private bool m_bIsAchieve50Percent;
    private bool m_bIsAchieve90Percent;
    /// <summary>
    /// True from show until the count first reaches the maximum, so that reaching it starts the
    /// tips' countdown once for each showing.
    /// </summary>
    private bool m_bIsFirstGetMax = true;

    public static Node Build()
    {
        var root = new Node(nameof(DiceCollector)) { Active = false };
        var collector = root.Add<DiceCollector>();
        var view = collector.view = new(root, Art, onClickGameIcon);
        collector.m_tips = view.AddTips();
        (collector.earnedDie, collector.bonusDie) = (Die.Create(view.Node, 0, 8, 40), Die.Create(view.Node, 0, 8, 52));
        collector.bonusDie.Body = Color.FromHex("#ffd54a");
        collector.earnedDie.Node.Active = collector.bonusDie.Node.Active = false;
        return root;
    }

    public void show(DateTime now, DateTime end)
    {
        Node.Active = m_bIsFirstGetMax = true;
        m_tips.startCountDown(null);
        view.Time.init(now, end);
    }

    public void close()
    {
        // Stopping the routines also drops a throw before its landing callback, so the landings
        // are made up for below. The dice nodes stay active and still tell which throws were cut
        // off.
        StopRoutines();
        Node.Active = false;
        // a bar on its way to full goes on to what is left over, as after its die
        view.Bar.stop();
        if (earnedDie.Node.Active || view.Bar.IsWaitingFull)
            onDiceDownAniFinish();
        if (bonusDie.Node.Active)
            onGetBonusDiceAniFinish();
        // The landing handler may have started the bar's next progress, so the bar has to be
        // stopped a second time.
        view.Bar.stop();
        m_tips.stopCountDown();
    }

    public void setDiceQuantity(int quantity)
    {
        Log.Info($"設定剩餘數_{quantity}");
        latestQuantity = quantity;
        view.ShowCount(quantity);
        m_tips.setTipsSprite(quantity, InitPacketData.MAX_DICE_AMOUNT);
        if (quantity < InitPacketData.MAX_DICE_AMOUNT || !m_bIsFirstGetMax)
            return;
        m_bIsFirstGetMax = false;
        m_tips.startCountDown(null);
    }

    public void setProgressAndDiceQuantity(float progress, int quantity)
    {
        setDiceQuantity(quantity);
        // With the maximum or more dice the bar stands full, whatever the progress.
        view.Bar.setProgressWithoutAni(quantity < InitPacketData.MAX_DICE_AMOUNT ? progress : 1);
    }

    /// <summary>
    /// With enough dice and progress below 1 the bar runs to full without a callback, so no die is
    /// thrown. Progress of 1 takes the other branch even then, because a die has really been
    /// earned.
    /// </summary>
    public void startDiceProgressAniamtion(float progress, int quantity)
    {
        latestQuantity = quantity;
        // who has enough to go and play finds the bar full between two dice, too
        if (quantity >= InitPacketData.MAX_DICE_AMOUNT && progress < 1)
            view.Bar.startProgressAniamtion(1);
        else
            view.Bar.startProgressAniamtion(progress, onProgressAnimationFinish);
        playLightAnim(progress);
    }

    public void startGetBonusDiceAnimation(int quantity)
    {
        latestQuantity = quantity;
        // When no routine can run, or a bonus die is already flying, the count is shown at once.
        // The flying die later shows the same latestQuantity, so nothing is counted twice.
        if (Running && !bonusDie.Node.Active)
            Run(Throw(bonusDie, TakenCorner.IsShown ? new(0, 420) : new(560, -220), onGetBonusDiceAniFinish));
        else
            setDiceQuantity(quantity);
    }

    private static void onClickGameIcon()
    {
        if (BasicInfo.BackEnabled)
            XMain.instance?.lobby?.g_BottomBar?.gotoActivityPage();
        Analytics.CustomEvent(EVENT_GOSNAKELADDER);
    }

    private void playLightAnim(float progress)
    {
        // One call flashes at most once: a jump from 0.4 to 0.95 sets only the first flag, and the
        // next call above 0.9 flashes again.
        if (progress > 0.5f && !m_bIsAchieve50Percent)
        {
            m_bIsAchieve50Percent = true;
            view.Flash();
        }
        else if (progress > 0.9f && !m_bIsAchieve90Percent)
        {
            m_bIsAchieve90Percent = true;
            view.Flash();
        }
        if (progress >= 1)
            m_bIsAchieve50Percent = m_bIsAchieve90Percent = false;
    }

    private void onProgressAnimationFinish(bool isFull)
    {
        // A bar can fill again while the earned die is still falling; no second throw starts then,
        // and the falling die shows the newest count.
        if (isFull && Running && !earnedDie.Node.Active)
            Run(Throw(earnedDie, new(0, -66), onDiceDownAniFinish));
    }

    private IEnumerator Throw(Die die, System.Numerics.Vector2 from, Action landed)
    {
        sounds.playSound("die");
        die.Node.Active = true;
        // The face is random and has no bearing on the count.
        yield return die.Throw(Maths.RandomInt(1, 7), from, DieSeconds);
        landed();
    }

    private void onDiceDownAniFinish()
    {
        earnedDie.Node.Active = false;
        setDiceQuantity(latestQuantity);
        // a later spin may have moved the bar on already
        if (latestQuantity < InitPacketData.MAX_DICE_AMOUNT && view.Bar.IsWaitingFull)
            view.Bar.startNextProgress();
    }

    private void onGetBonusDiceAniFinish()
    {
        bonusDie.Node.Active = false;
        setDiceQuantity(latestQuantity);
    }
}
