using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game07;

/// <summary>
/// The goddess's small slot: three frames in a temple, whose doors are closed until she comes. Then they float to the
/// middle of the dial.
/// </summary>
public sealed class Temple : Component
{
    private const int Frames = 3;
    private const int DoorFrames = 20;
    private const int FlightFrames = 26;
    private const float Height = -22;

    /// <summary>Over the dial. What is added later covers what came before.</summary>
    private const int Depth = 4;

    /// <summary>Of the frames, in the temple and on the dial.</summary>
    private static readonly (float Home, float Dial) Scale = (0.86f, 1.2f);

    /// <summary>After so many seconds of a roll it can be stopped.</summary>
    private const float BarPullEnable = 0.4f;

    private readonly List<Sprite> lights = [];
    private Node[] doors = [];
    private Node slot = null!;
    private ASTheFrameMgr frames = null!;
    private Button BarPull = null!;

    /// <summary>Whether the frames can be stopped at this moment.</summary>
    public Signal<bool> CanStop { get; } = new();

    public SoundHolder Sounds { get; set; } = null!;

    public static Temple Create(SlotScene kit)
    {
        var back = SlotScene.AddLayer(kit.Root, "Temple", 3).AddNode("Hall", Scene.TemplePlace.X, Scene.TemplePlace.Y);
        back.LocalScale = new(Scale.Home, Scale.Home, 1);
        back.AddSprite("niche", 0, Height, atlas: kit.Bundle);
        back.AddLight("glow", 0, Height, 220, "#ffd070a0");
        var slot = SlotScene.AddLayer(kit.Root, "Slot", Depth);
        slot.AddSprite("frames", atlas: kit.Bundle);
        return slot.Add<Temple>(temple =>
        {
            temple.slot = slot;
            temple.frames = slot.AddNode("Frames", -ASTheFrameMgr.Step)
                .Add<ASTheFrameMgr>(mgr =>
                {
                    (mgr.atlas, mgr.w, mgr.h, mgr.deltaX) = (kit.Art, Frames, 1, ASTheFrameMgr.Step);
                    mgr.textureHeight = 74;
                    mgr.textureNames = [.. Enumerable.Range(0, Zodiac.Signs + 1).Select(SymbolNames.Of)];
                    mgr.framePrefeb = new(mgr.BuildFrame);
                });
            var shine = SlotScene.AddLayer(slot, "Lights", Depth);
            for (var frame = 0; frame < Frames; frame++)
                temple.lights.Add(shine.AddLight("glow", (frame - 1) * ASTheFrameMgr.Step, 0, 130, "#ffe080"));
            var front = SlotScene
                .AddLayer(kit.Root, "Front", Depth)
                .AddNode("Front", back.LocalPosition.X, back.LocalPosition.Y);
            front.LocalScale = back.LocalScale;
            temple.doors = [AddDoor(front, "door_left", -1, kit), AddDoor(front, "door_right", 1, kit)];
            front.AddSprite("temple", atlas: kit.Bundle);
            temple.BarPull = front.AddButton("lever", "", 152, -28, 44, 96, kit.Bundle);
            temple.BarPull.Node.Name = "BarPull";
            temple.BarPull.Click.Add(temple.OnClickAllStop);
            temple.BarPull.Interactable = false;
            temple.SetLight(_ => false);
            temple.Float(0);
        });
    }

    public IEnumerator Open()
    {
        yield return Motions.OverFrames(DoorFrames, TurnDoors);
        yield return Motions.OverFrames(FlightFrames, share => Float(Ease.InOutSine.At(share)));
    }

    public IEnumerator Close()
    {
        yield return Motions.OverFrames(FlightFrames, share => Float(Ease.InOutSine.At(1 - share)));
        yield return Motions.OverFrames(DoorFrames, share => TurnDoors(1 - share));
    }

    private void TurnDoors(float share)
    {
        foreach (var door in doors)
            door.LocalScale = new(1 - 0.94f * share, 1, 1);
    }

    /// <param name="share">0 is in the temple, 1 on the dial.</param>
    private void Float(float share)
    {
        var home = Scene.TemplePlace + new Vector2(0, Height * Scale.Home);
        var size = float.Lerp(Scale.Home, Scale.Dial, share);
        slot.LocalPosition = new(Vector2.Lerp(home, Scene.DialPlace, share), 0);
        slot.LocalScale = new(size, size, 1);
    }

    /// <summary>Rolls the frames until they rest on the signs, half a second longer than the last of them moves.</summary>
    public IEnumerator Roll(int[] signs)
    {
        Sounds.PlaySound("bgAthenaSlot", loop: true);
        frames.Roll(signs);
        Later(BarPullEnable, EnableBar);
        yield return Wait.While(() => frames.IsRolling);
        CancelLater(EnableBar);
        SetCanStop(false);
        Sounds.StopSound("bgAthenaSlot");
        Sounds.PlaySound("ngWinAniEnd");
        yield return Wait.Seconds(0.5f);
    }

    public void SetLight(Func<int, bool> isLit)
    {
        foreach (var (frame, light) in lights.Index())
            light.Node.Active = isLit(frame);
    }

    /// <summary>The arm stops all frames.</summary>
    public void OnClickAllStop()
    {
        if (!BarPull.Interactable)
            return;
        SetCanStop(false);
        BarPull.Run(BarPull.Node.Rattle(14, 0.4f));
        frames.stopAll();
    }

    private void EnableBar() => SetCanStop(true);

    private void SetCanStop(bool canStop)
    {
        BarPull.Interactable = canStop;
        CanStop.Call(canStop);
    }

    /// <summary>It hangs on its outer edge.</summary>
    private static Node AddDoor(Node front, string sprite, int side, SlotScene kit)
    {
        var hinge = front.AddNode(sprite, side * 116, Height);
        hinge.AddSprite(sprite, -side * 58, 0, atlas: kit.Bundle);
        return hinge;
    }

    /// <summary>The three frames. Each stops a little later than the one before it.</summary>
    private sealed class ASTheFrameMgr : FrameMachina
    {
        public const int Step = 76;

        private int built;

        public bool IsRolling { get; private set; }

        public void Roll(int[] signs)
        {
            IsRolling = true;
            start(1, signs);
        }

        public Node BuildFrame()
        {
            var frame = new Node("Frame");
            frame.Add<Panel>(window => (window.Depth, window.Clipping) = (Depth, Clipping.Soft));
            var (up, down) = (frame.AddNode("Up").Add<Sprite>(), frame.AddNode("Down").Add<Sprite>());
            frame.Add<FrameUnit>(unit =>
                (unit.upPic, unit.downPic, unit.topSpeed, unit.autoStopTick) = (up, down, 30, 60 + 10 * built++)
            );
            return frame;
        }

        protected override void finished() => IsRolling = false;
    }
}
