using System.Collections;
using Engine;
using Games.Kit;

namespace MultiplyingWilds;

/// <summary>
/// The free spins that are left, on the theme's sprite "counter" beside the board. It comes in the game's own way while
/// the reels run, and drops away when they stop.
/// </summary>
public abstract class NewFreeSpinMgr : Component
{
    private Routine? motion;

    /// <summary>The reels run on until it has its number.</summary>
    public bool IsBusy => motion is { Done: false };

    protected Sprite Whole { get; private set; } = null!;

    protected Sprite Ground { get; private set; } = null!;

    protected Sprite Title { get; private set; } = null!;

    protected Widget Number { get; private set; } = null!;

    /// <summary>All that show the number.</summary>
    protected List<AbstractSpriteNumber> Digits { get; } = [];

    public static T Create<T>(SlotScene kit)
        where T : NewFreeSpinMgr, new()
    {
        var node = kit.Front.AddNode("FreeSpin", 526, 60).AddNode("Counter");
        return node.Add<T>(counter =>
        {
            (counter.Whole = node.Add<Sprite>()).Alpha = 0;
            counter.Ground = node.AddSprite("counter", atlas: kit.Bundle);
            counter.Title = kit.AddWord(node, "免費遊戲", 0, 112, 60, 200).Need<Sprite>();
            counter.Number = node.AddNode("Number").Add<Sprite>();
            counter.AddDigits(kit, counter.Number);
        });
    }

    public void SetStart(int left) => Show(left, Appear());

    public void SetMoveDown()
    {
        motion?.Stop();
        motion = Run(Whole.DropAway());
    }

    protected virtual void AddDigits(SlotScene kit, Widget number) => Digits.Add(kit.AddNumber(number.Node, 0, 0, 92));

    /// <summary>Begins with all of it shown but the number.</summary>
    protected abstract IEnumerator Appear();

    protected void Show(int left, IEnumerator steps)
    {
        motion?.Stop();
        Digits.ForEach(digits => digits.SetNumber($"{left}"));
        (Whole.Alpha, Number.Alpha, Node.LocalPosition) = (1, 0, default);
        motion = Run(steps);
    }
}
