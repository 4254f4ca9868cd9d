/*
 * Builds the pay table once, hidden above the machine, and then only moves it and changes its
 * texts. AddTo ties it to its button and to the spin button; a click on a card goes through
 * onSelectCardClick to ShowRate, which fills the rates from RatePage. Drop and Lift both run
 * through Move, so that one motion at a time sets the height. overlay.Enabled tells whether the
 * board is open, while board.Active stays true until a lift has ended.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game35;

/// <summary>
/// The pay table: a board that drops over the machine. A click on a small card turns the great one to its rank, one beside
/// the cards lifts the board away.
/// </summary>
public sealed class CRateBoard : Component
{
    private const float Above = 800;
    private const float Shade = 0.6f;
    private const int Force = 2;
    private const int MostForce = 40;

    private readonly List<Sprite> arySelectableCard = [];
    private readonly List<Label> rateTable = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Node board = null!;
    private Sprite shield = null!;

    /// <summary>Enabled until the board is told to lift away.</summary>
    private Overlay overlay = null!;

    private TurningCard upCardDisplayer = null!;
    private Routine? motion;

    /// <summary>The board, and the button that brings it down and lifts it away.</summary>
    public static void AddTo(SlotScene kit)
    {
        var table = kit.Notices.AddNode("RateBoard").Add<CRateBoard>(it => (it.kit, it.sounds) = (kit, new(kit)));
        var button = SlotScene
            .AddLayer(kit.Root, "RateButton", SlotPanelScene.Depth - 1)
            .AddEdge("Edge", bottom: SlotPanelScene.Height)
            .AddButton("round", "", -592, 44, 64, 64, kit.Bundle);
        button.Node.AddSprite(SymbolNames.Of(0), 0, 1, 30, 39, kit.Bundle).Node.LocalAngle = 10;
        button.Click.Add(table.onClickTryToShow);
        kit.Panel.onBtnSpinEvent.Add(table.Close);
    }

    public void onClickTryToShow()
    {
        // While the board is still lifting it is active but its overlay is not enabled, so Close
        // returns at once and a click neither turns it back nor starts the lift again.
        if (board.Active)
            Close();
        else
            Move(Drop());
    }

    protected override void OnCreated()
    {
        overlay = Node.Add<Overlay>(it => (it.Back, it.IsMenu, it.Enabled) = (Close, true, false));
        shield = Node.AddCover("Shield", "#20041400");
        // stays while the board moves: the second half of a double click must not start a round
        shield.Node.Add<HitArea>(area => area.Size = new(860, 500));
        Touch.On(shield.Node).Click.Add(_ => Close());
        board = Node.AddNode("Board", 0, Above);
        board.AddSprite("window", 0, 0, 860, 500, kit.Bundle);
        upCardDisplayer = TurningCard.Create(board, kit.Art, -292, 112, 130, 170);
        for (var size = RatePage.Least; size <= RatePage.Most; size++)
        {
            var y = 2 - (size - RatePage.Least) * 28;
            board.AddLabel($"{RatePage.NameOf(size)} 張", -366, y, 21, TextStyle.Outlined, 0, Align.Left);
            rateTable.Add(board.AddLabel("", -222, y, 23, TextStyle.Amount, 0, Align.Right));
        }
        for (var rank = 0; rank < Card.Ranks; rank++)
            arySelectableCard.Add(AddSelectedCard(rank));
        upCardDisplayer.Lay(0);
        ShowRate(0);
        board.Active = shield.Node.Active = false;
    }

    /// <summary>
    /// Ranks 0 to 9 fill rows 1 and 2, and 10 to 12 the middle three places of row 0: rank 7 gets
    /// column 2 of row 2, rank 11 column 2 of row 0. Odd ranks show the second set, for looks only,
    /// since the click passes on just the rank.
    /// </summary>
    private Sprite AddSelectedCard(int rank)
    {
        // three court cards above two rows of five
        var (x, y) = rank < 10 ? (rank % 5, 1 + rank / 5) : (rank - 9, 0);
        var card = board.AddButton(
            SymbolNames.Of(Card.Of(rank, isSecondSet: rank % 2 == 1)),
            "",
            -116 + x * 112,
            146 - y * 142,
            104,
            134,
            kit.Bundle
        );
        card.Click.Add(() => onSelectCardClick(rank));
        return card.Node.Need<Sprite>();
    }

    private void onSelectCardClick(int rank)
    {
        sounds.PlaySound("BTN_PAY_TABLE");
        // A turn still under way is stopped first, or it would go on beside the new one and could
        // end on the card clicked before.
        upCardDisplayer.StopRoutines();
        upCardDisplayer.Run(upCardDisplayer.TurnOver(() => rank, changes: 1, (Force, MostForce)));
        ShowRate(rank);
    }

    private void ShowRate(int rank)
    {
        foreach (var (i, label) in rateTable.Index())
            label.Text = "×" + RatePage.PayOf(rank, RatePage.Least + i);
        foreach (var (i, card) in arySelectableCard.Index())
        {
            var size = i == rank ? 1.1f : 1;
            (card.Alpha, card.Node.LocalScale) = (i == rank ? 1 : 0.5f, new(size, size, 1));
        }
    }

    private void Close()
    {
        // Spin, shield and overlay may all call this, also with the board away. The check keeps a
        // second call from starting the lift and its push anew.
        if (!overlay.Enabled)
            return;
        overlay.Enabled = false;
        Move(Lift());
    }

    private void Move(IEnumerator steps)
    {
        motion?.Stop();
        motion = Run(steps);
    }

    private IEnumerator Drop()
    {
        sounds.PlaySound("SCREEN_DOWN");
        board.Active = shield.Node.Active = overlay.Enabled = true;
        // Falls 50 units a frame from wherever Lift left the board.
        for (var height = Height; height > 0; height -= 50)
            yield return SetHeight(height);
        // Swings out around 0: the first offset is -40, the next about -29, each with four fifths
        // of the force before. The call after the loop removes the small rest.
        for (var (force, degree) = (50f, 0f); force > 0.1f; degree += 0.4f)
            yield return SetHeight(-(force *= 0.8f) * MathF.Cos(degree));
        SetHeight(0);
    }

    private IEnumerator Lift()
    {
        // The force drops by 10 before each use, so from rest the board first sinks to -30, then
        // rises ever faster. It passes Above and stops at 880, which is where the next drop
        // begins.
        for (var force = 30; Height < Above; )
            yield return SetHeight(Height - (force -= 10));
        board.Active = shield.Node.Active = false;
    }

    private float Height => board.LocalPosition.Y;

    /// <summary>
    /// Returns null so that a motion can set the height and wait a frame in one yield.
    /// </summary>
    private object? SetHeight(float height)
    {
        board.LocalPosition = new(0, height, 0);
        // The shade deepens as the board comes down: 0.3 at height 400, 0.6 at 0. The clamp holds
        // it there while the board swings below 0 or hangs above Above.
        shield.Alpha = Shade * Math.Clamp(1 - height / Above, 0, 1);
        return null;
    }
}
