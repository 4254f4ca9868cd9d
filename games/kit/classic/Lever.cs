using Engine;
using Public;

namespace Games.Kit;

/// <summary>The arm at a machine's side. The theme draws "lever_rod", "lever_knob" and "lever_hub".</summary>
public sealed class Lever : Component
{
    private const float Length = 170;
    private const float PullSeconds = 0.3f;

    private Node rod = null!;
    private Node knob = null!;
    private Tween? pull;

    /// <param name="x">Of its hub, from the board's middle.</param>
    public static Lever Create(SlotScene kit, float x, float y)
    {
        var node = kit.Front.AddNode(nameof(Lever), x, y);
        return node.Add<Lever>(lever =>
        {
            node.AddSprite("lever_hub", -8, 0, atlas: kit.Bundle);
            lever.rod = node.AddNode("Rod");
            lever.rod.AddSprite("lever_rod", 0, Length / 2, 20, (int)Length, kit.Bundle);
            lever.knob = node.AddSprite("lever_knob", 0, Length, atlas: kit.Bundle).Node;
        });
    }

    /// <summary>Swings towards the player and back. False, and nothing done, while it still swings.</summary>
    public bool Pull()
    {
        if (pull is { Done: false })
            return false;
        pull = Tween.Value(0, MathF.PI, PullSeconds, phase => Lean(2.2f * MathF.Sin(phase))).Bind(this);
        return true;
    }

    /// <summary>From now on a click on it does what the spin button would.</summary>
    public void Press(GameControlPanelWidget panel) =>
        OnClick(() =>
        {
            if (panel.m_PlayController.m_btnPlay.Interactable)
                Pull();
            panel.TestClickPlayOrStopButton();
        });

    /// <summary>In place of <see cref="Press"/>, for a lever that does something else.</summary>
    public void OnClick(Action clicked)
    {
        Node.Add<HitArea>(area => (area.Center, area.Size) = (new(0, Length * 0.55f), new(80, Length + 70)));
        Touch.On(Node).Click.Add(_ => clicked());
    }

    private void Lean(float radians)
    {
        var (near, height) = MathF.SinCos(radians);
        rod.LocalScale = new(1, height, 1);
        (knob.LocalPosition, knob.LocalScale) = (new(0, Length * height, 0), new(1 + near / 3, 1 + near / 3, 1));
    }
}
