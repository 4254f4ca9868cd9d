/*
 * Plays a round as a chain of coroutines, each waiting for the one before. Play starts the cards,
 * waits for the result, lands the first deal, then runs the wedding if there are couples, the
 * mission's deals, and the free games if there are some. Wedding and free games both lift the
 * board away, change the world and drop the board again. The cards, bounties, lights and flight
 * are helpers built in Prepare, and most waits are frame counts from the speed settings.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>Shows a round: the deals one after the other, the wedding in between, and the free games by night.</summary>
public sealed class CNormalGameMachina : RoundView<GameData>
{
    private const int BounceFrames = 21;
    private const float WorldSeconds = 0.5f;

    /// <summary>Between the board and the button of the pay table.</summary>
    private const float CakeX = -458;

    private const string FreeGames = "免費遊戲";
    private const string FreeGamesOver = "免費遊戲結束";

    private SoundHolder sounds = null!;
    private GameSpeed_G35 speed = null!;
    private CStandardCardMachina standardCardSet = null!;
    private CLightMachina m_threeLightMachine = null!;
    private Bounties bounties = null!;
    private BoardFlight flight = null!;
    private CBonusGameMachina bonusGameMachine = null!;
    private FreeBoard freeBoard = null!;
    private Title freeTitle = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    /// <summary>
    /// Must be set before Prepare, which hands them to the light machine; the same goes for Kit.
    /// </summary>
    public Sprite[][] Lamps { get; set; } = [];

    public Gaps Gaps { get; set; } = null!;

    public void EnterRoom(int[] cards)
    {
        sounds.PlaySound("INTO");
        standardCardSet.setCardInit(cards);
        sounds.StartMusic("music");
    }

    protected override void Prepare()
    {
        (sounds, speed) = (new(Kit), SpeedOf<GameSpeed_G35>(Scene.Game));
        standardCardSet = new(Kit, sounds, speed);
        m_threeLightMachine = new(this, Lamps, changeFrames: 8, runFrames: 48);
        bounties = new(Kit, sounds, speed);
        flight = new(Kit.Board);
        // Takes the bounties made above, so the wedding and the deals share one instance.
        bonusGameMachine = new(Kit, sounds, speed, bounties);
        freeBoard = new(Kit, Kit.Ground, CakeX);
        freeTitle = new(Kit, FreeGames, FreeGamesOver);
    }

    protected internal override IEnumerator Play()
    {
        // The cards run before the result is known. Only after UntilResult may Result be read and
        // the cards be given their destination.
        standardCardSet.firstStart();
        yield return UntilResult();
        standardCardSet.setPreCardDestination(Result.Mission.FirstCards);
        yield return UntilDealt();
        if (Result.Couples.Length > 0)
            yield return PlayWedding();
        yield return PlayMission(Result.Mission);
        if (Result.FreeGames.Length > 0)
            yield return PlayFreeGames();
        // Lets the counting end before the total is told and the closing sound plays.
        yield return bounties.UntilCounted();
        if (Result.FreeGames.Length > 0)
            Kit.TellTotal();
        sounds.PlaySound(Result.Win > 0 ? "HAVE_BOUNTY" : "NO_BOUNTY");
    }

    /// <summary>The cards become again what they were.</summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        // Not an iterator, so the cards turn back as soon as this is called, and the caller then
        // waits on the returned routine.
        standardCardSet.turnBack();
        return UntilDealt();
    }

    protected internal override void OnRoundEnd()
    {
        standardCardSet.Lighten();
        // A round without a bonus lengthens the first gap by one. CGame35Main also writes into
        // these entries when the service sends them.
        if (!Result.HasBonus)
            Gaps[0]++;
    }

    private IEnumerator UntilDealt()
    {
        // Takes at least this many frames, and longer while a card still runs.
        yield return Wait.Frames(speed.g_iCNormalGameMachine_Type01_MissionTick);
        yield return Wait.While(() => standardCardSet.isAnyCardRun);
    }

    /// <summary>The first deal has landed: shows what it holds, and then each further one.</summary>
    private IEnumerator PlayMission(CMission mission)
    {
        // Deal 0 already lies on the board, so only later ones are revealed, each from the deal
        // before it. A mission needs at least one deal, as the last one's Hold is read after the
        // loop.
        foreach (var (index, deal) in mission.Subs.Index())
        {
            if (index > 0)
            {
                standardCardSet.holdRrveal(mission.Subs[index - 1], deal);
                yield return Wait.Frames(speed.g_iCNormalGameMachine_Type02_MissionTick01);
            }
            if (deal.HasGrown)
            {
                standardCardSet.insertNewResult(deal);
                bounties.Show(deal.Bounty);
                m_threeLightMachine.Start();
                // For further deals the second tick counts from the start of the deal, so the
                // frames already waited are taken off. With ticks of 30 and 80 it would wait 30,
                // then 50.
                yield return Wait.Frames(
                    index == 0
                        ? speed.g_iCNormalGameMachine_Type07_MissionTick01
                        : speed.g_iCNormalGameMachine_Type02_MissionTick02
                            - speed.g_iCNormalGameMachine_Type02_MissionTick01
                );
            }
            if (index == 0 && mission.HasFree)
            {
                standardCardSet.freeHoldeCardAnimate(deal);
                sounds.PlaySound("FREE");
                yield return Wait.Frames(speed.g_iCNormalGameMachine_Type08_MissionTick02);
            }
        }
        standardCardSet.finalNoMoneyLocationOnBlack(mission.Subs[^1].Hold);
    }

    private IEnumerator PlayWedding()
    {
        standardCardSet.bonusHoldeCardAnimate(CMission.CellsWith(Result.Mission.FirstCards, card => card == Card.Ring));
        sounds.PlaySound("BONUS_F", loop: true);
        yield return Wait.Frames(speed.g_iCNormalGameMachine_Type06_MissionTick02);
        sounds.StopSound("BONUS_F");
        sounds.PlaySound("BOUNUS_B");
        // Again counted from the start of the rings' show, less the wait that the looped sound has
        // filled.
        yield return Wait.Frames(
            speed.g_iCNormalGameMachine_Type06_MissionTick03 - speed.g_iCNormalGameMachine_Type06_MissionTick02
        );
        standardCardSet.resultsReset();
        yield return PullUp("bonus");
        yield return bonusGameMachine.Play(Result.Couples, Panel.TotalBetValue);
        // Sent once the couples have been played, while the board is still away.
        Flow.Send(Messages.WeddingOver);
        Kit.Worlds.Show("", WorldSeconds);
        yield return Drop(speed.g_fCNormalGameMachine_Type05_BoardUpForce01, BounceFrames);
        sounds.StartMusic("music");
    }

    private IEnumerator PlayFreeGames()
    {
        freeBoard.Show(GameData.FreeGameCount);
        // Run lets the counter board rise alongside what follows, instead of holding it up.
        Run(freeBoard.setFreeBoardUp());
        sounds.PlaySound("FREE_B");
        yield return Wait.Frames(speed.g_iCNormalGameMachine_Type10_Delay02);
        yield return PullUp("free");
        // Done between pulling up and dropping, while the board is away.
        standardCardSet.turnAround();
        yield return Drop(speed.g_fCNormalGameMachine_BoardUpFroce_GeneralValue, BounceFrames);
        sounds.StartMusic("free");
        yield return freeTitle.Show(FreeGames, seconds: 0.8f);
        foreach (var (index, mission) in Result.FreeGames.Index())
        {
            // Counts down the games left, this one included: with a count of 10, index 3 shows 7.
            // After the loop it is set to 0.
            freeBoard.Show(GameData.FreeGameCount - index);
            sounds.PlaySound("ROUND");
            yield return freeBoard.Blink(speed.NormalGameMachine_Type09_Delay);
            standardCardSet.firstStart();
            // The whole result is here already, so the destination follows the start without a
            // wait.
            standardCardSet.setPreCardDestination(mission.FirstCards);
            yield return UntilDealt();
            yield return PlayMission(mission);
        }
        freeBoard.Show(0);
        yield return Wait.Frames(speed.g_iCNormalGameMachine_Type14_Delay);
        yield return bounties.UntilCounted();
        yield return freeTitle.Show(FreeGamesOver, seconds: 2, Result.FreeGames.Sum(mission => mission.Win));
        Run(freeBoard.setFreeBoardDown());
        yield return Wait.Frames(speed.g_iCNormalGameMachine_Type12_Delay);
        yield return PullUp("");
        // Puts back the last deal of the paid round before the board returns, in place of the last
        // free game's cards.
        standardCardSet.setToLastResult(Result.Mission.Subs[^1]);
        yield return Drop(
            speed.g_fCNormalGameMachine_BoardUpFroce_GeneralValue,
            speed.g_iCNormalGameMachine_Type13_Delay
        );
        sounds.StartMusic("music");
    }

    /// <param name="world">That is there when the board comes back.</param>
    private IEnumerator PullUp(string world)
    {
        // The world changes only after the flight up has ended.
        yield return flight.PullUp(
            speed.g_fCNormalGameMachine_NormalPullUp_BoardUpForce,
            speed.g_fCNormalGameMachine_BoardUpForce_GeneralAddValue
        );
        Kit.Worlds.Show(world, WorldSeconds);
    }

    private IEnumerator Drop(float bounce, int frames)
    {
        // Sounds at the call itself, as this method only hands on the flight's routine.
        sounds.PlaySound("SCREEN_DOWN");
        return flight.Drop(
            speed.g_iCNormalGameMachine_Delay_GeneralValue,
            bounce,
            speed.g_fCNormalGameMachine_BoardUpForce_MultiplyValue,
            frames
        );
    }
}
