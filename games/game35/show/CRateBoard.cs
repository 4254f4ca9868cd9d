using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game35;

/// <summary>The pay table: a board that drops over the machine. A click on a small card turns the great one to its rank.</summary>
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
    private TurningCard upCardDisplayer = null!;
    private Routine? motion;

    /// <summary>The board, and the button that brings it down and lifts it away.</summary>
    public static void AddTo(SlotScene kit)
    {
        var table = kit.Notices.AddNode("RateBoard").Add<CRateBoard>(it => (it.kit, it.sounds) = (kit, new(kit)));
        var button = SlotScene
            .AddLayer(kit.Root, "RateButton", SlotPanelScene.Depth + 1)
            .AddEdge("Edge", bottom: SlotPanelScene.Height)
            .AddButton("round", "", -592, 44, 64, 64, kit.Bundle);
        button.Node.AddSprite("topper", 0, 2, 44, 44, kit.Bundle);
        button.Click.Add(table.onClickTryToShow);
        kit.Panel.onBtnSpinEvent.Add(table.Close);
    }

    public void onClickTryToShow()
    {
        if (board.Active)
            Close();
        else
            Move(Drop());
    }

    protected override void OnCreated()
    {
        shield = Node.AddCover("Shield", "#20041400");
        board = Node.AddNode("Board", 0, Above);
        board.AddSprite("window", 0, 0, 860, 500, kit.Bundle);
        upCardDisplayer = TurningCard.Create(board, kit.Art, -300, 60, 160, 208);
        for (var size = RatePage.Least; size <= RatePage.Most; size++)
        {
            var y = -66 - (size - RatePage.Least) % 4 * 34;
            var x = size - RatePage.Least < 4 ? -374 : -284;
            board.AddLabel(RatePage.NameOf(size), x, y, 20, TextStyle.Gold, 0, Align.Left);
            rateTable.Add(board.AddLabel("", x + 78, y, 20, TextStyle.Amount, 0, Align.Right));
        }
        for (var rank = 0; rank < Card.Ranks; rank++)
            arySelectableCard.Add(AddSelectedCard(rank));
        onSelectCardClick(0);
        board.Active = shield.Node.Active = false;
    }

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
        if (board.Active)
            sounds.PlaySound("BTN_PAY_TABLE");
        upCardDisplayer.StopRoutines();
        upCardDisplayer.Run(upCardDisplayer.Flip(() => rank, changes: 1, (Force, MostForce)));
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
        if (board.Active)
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
        board.Active = shield.Node.Active = true;
        for (var height = Height; height > 0; height -= 50)
            yield return SetHeight(height);
        for (var (force, degree) = (50f, 0f); force > 0.1f; degree += 0.4f)
            yield return SetHeight(-(force *= 0.8f) * MathF.Cos(degree));
        SetHeight(0);
    }

    private IEnumerator Lift()
    {
        for (var force = 30; Height < Above; )
            yield return SetHeight(Height - (force -= 10));
        board.Active = shield.Node.Active = false;
    }

    private float Height => board.LocalPosition.Y;

    private object? SetHeight(float height)
    {
        board.LocalPosition = new(0, height, 0);
        shield.Alpha = Shade * Math.Clamp(1 - height / Above, 0, 1);
        return null;
    }
}
