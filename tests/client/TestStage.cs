using Engine;

// the stage is one for the whole process
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests.Client;

/// <summary>An empty stage for each test, stepped by hand.</summary>
public abstract class TestStage
{
    // the process's own, which goes with it
    private static readonly string data = Device.DataFolder;
    private static int count;

    /// <summary>
    /// What a test stores reaches neither the next one nor the game that the developer plays, and no panel or lock of the
    /// back key is left from the test before: the classes run in another order each time.
    /// </summary>
    protected TestStage()
    {
        Stage.Begin(new ManualClock());
        Device.DataFolder = Path.Combine(data, $"{++count}");
        ScreenMgr.ClearScreenEvent();
        ScreenMgr.SetUnLockDoEvent(true);
    }

    protected static Node Root => Scenes.Current;

    protected static void Steps(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Stage.Step();
            Stage.EndFrame();
        }
    }

    /// <summary>Steps until something is there that comes from outside, such as a file.</summary>
    protected static void Until(Func<bool> done, string what)
    {
        for (var patience = new Patience(); !done(); Thread.Sleep(1))
        {
            Steps(1);
            Assert.False(patience.IsOver, $"Never came: {what}");
        }
    }

    /// <summary>An atlas of blank sprites, each of its own width.</summary>
    protected static Atlas Sprites(params (string Name, int Width)[] sprites)
    {
        var page = new Texture(1, 1, new byte[4]);
        return new(sprites.Select(sprite => new SpriteInfo(sprite.Name, page, sprite.Width, 40, Rect.One)));
    }
}
