using Engine;
using Public;

namespace Games.Kit;

/// <summary>One curved reel. It bends a flat strip: icons flatten and move together towards the window's edges.</summary>
public sealed class Drum : Component
{
    private DrumSetting setting = null!;
    private Sprite whole = null!;
    private float radius;

    /// <summary>It has been started, and not yet told to stop.</summary>
    private bool isTurning;

    public SlotBarUnit Bar { get; private set; } = null!;

    /// <summary>Where it rests, or will rest.</summary>
    public ReelStop Target { get; private set; }

    public Signal AtFullSpeed { get; } = new();

    /// <summary>It has hit its stop, and begins to swing.</summary>
    public Signal Landed { get; } = new();

    /// <summary>A hidden reel turns all the same.</summary>
    public bool Shown
    {
        set => whole.Alpha = value ? 1 : 0;
    }

    public static Drum Create(SlotScene kit, float x, DrumSetting setting)
    {
        var node = kit.Reels.AddNode(nameof(Drum), x, 0);
        var size = setting.IconSize;
        // the reel moves each icon along the flat strip, and the drum moves the icon's carrier
        Sprite[] icons =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(row =>
                    node.AddNode("Carrier")
                        .AddSprite(SymbolNames.Of(setting.FirstIcon + row), 0, (1 - row) * size, size, size, kit.Bundle)
                ),
        ];
        return node.Add<Drum>(drum =>
        {
            (drum.setting, drum.whole, drum.radius) = (setting, node.Add<Sprite>(), kit.Shape.Size.Y * 0.58f);
            drum.Bar = node.Add<SlotBarUnit>(bar =>
            {
                (bar.Icons, bar.PropertyFormat, bar.IsTurbo) = (icons, setting.Weight, true);
                (bar.SpriteTitle, bar.IconFormat, bar.TurboSymbol) = ("symbol_", "00", "_blur");
                bar.setIconKindCount(setting.FirstIcon, setting.Kinds);
                bar.setChangeBarTypeCallBack(drum.OnState);
            });
        });
    }

    /// <summary>Puts the reel there at once.</summary>
    public void Show(ReelStop stop)
    {
        Target = stop;
        if (stop.Above == 0)
            Bar.setInitIconsSpriteIndex(stop.Icon);
        else
            Bar.setInitIconsSpriteIndex([stop.Above, stop.Icon]);
    }

    public void Start()
    {
        isTurning = true;
        Bar.run();
    }

    /// <summary>Does nothing to a reel that rests or is stopping.</summary>
    public void Stop(ReelStop stop)
    {
        if (!isTurning)
            return;
        (isTurning, Target) = (false, stop);
        Bar.setEndIconsSpriteIndex(stop.Above == 0 ? [stop.Icon] : [stop.Above, stop.Icon]);
        Bar.stop();
    }

    /// <summary>The reel measures its sprites when it is created, so the gap is added afterwards.</summary>
    internal void SpreadIcons() => Bar.SpriteSpace = setting.Space;

    protected override void OnLateUpdate()
    {
        foreach (var icon in Bar.Icons)
        {
            var flat = icon.Node.LocalPosition.Y;
            var angle = flat / (setting.IconSize + setting.Space) * setting.Arc;
            var (sin, cos) = MathF.SinCos(Math.Clamp(angle, -MathF.PI / 2, MathF.PI / 2));
            icon.Node.Parent!.LocalPosition = new(0, radius * sin - flat, 0);
            icon.Node.LocalScale = new(0.86f + 0.14f * cos, cos, 1);
        }
    }

    private void OnState(int unit, SlotBarUnit.BarType state)
    {
        if (state == SlotBarUnit.BarType.RUN)
            AtFullSpeed.Call();
        else if (state == SlotBarUnit.BarType.SHOCK)
            Landed.Call();
    }
}
