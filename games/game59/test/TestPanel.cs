using Engine;

namespace Game59;

/// <summary>Chooses the result of the next spins while the scene runs by itself.</summary>
public sealed class TestPanel : Component
{
    public TestResult Result { get; private set; } = TestResult.All[0];

    protected override void OnStart() =>
        GuiColumn.On(
            Node,
            nameof(Game59),
            gui =>
            {
                foreach (var result in TestResult.All)
                    if (gui.Toggle(result.Title, result == Result))
                        Result = result;
            }
        );
}
