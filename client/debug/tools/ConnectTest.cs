/*
 * Draws a control window and a status window, and runs the test as a routine that waits one step
 * and then finishes. A finished test and a stopped one both go through end, which writes the
 * result file. The field test is non-null just while a run is under way, and both buttons rely on
 * that.
 */
using System.Collections;
using Engine;

namespace Jux;

/// <summary>The panel for a test of the servers' addresses. The test tries none of them: it ends with an empty result file.</summary>
public sealed class ConnectTest : Component
{
    private static readonly string[] Names = ["起始", "結束", "再起", "次數"];

    /// <summary>First and last address, restart value and repeats.</summary>
    private readonly int[] values = [0, 16, 0, 3];
    /// <summary>
    /// Each drawing stores the rectangle that the window returns and passes it in again the next
    /// time.
    /// </summary>
    private Rect m_rt控制視窗 = new(0, 0, 245, 180);
    private Rect m_rt狀態視窗 = new(0, 200, 410, 100);
    private Routine? test;

    public string 結果輸出路徑 { get; } = Path.Combine(Device.DataFolder, "分流測試結果.txt");

    /// <summary>
    /// A second click during a run starts nothing, because test is still set.
    /// </summary>
    public void startTest() => test ??= Run(runConnectTest());

    public void stopTest()
    {
        if (test == null)
            return;
        test.Stop();
        // The stopped routine does not get to its own call of end, so it is made here.
        end();
    }

    protected override void OnCreated() =>
        Gui.On(
            Node,
            gui =>
            {
                m_rt控制視窗 = gui.Window(m_rt控制視窗, "控制", () => DrawControls(gui));
                m_rt狀態視窗 = gui.Window(m_rt狀態視窗, "狀態", () => DrawStatus(gui));
            }
        );

    private IEnumerator runConnectTest()
    {
        yield return null;
        end();
    }

    private void end()
    {
        // Cleared before the write, so a new test can start even when the file could not be
        // written.
        test = null;
        if (Files.Write(結果輸出路徑, ""))
            Log.Info("完成");
    }

    private void DrawControls(Gui gui)
    {
        foreach (var (row, name) in Names.Index())
        {
            // Rows are 40 apart: the third, row 2, stands at 27 + 80 = 107.
            gui.Label(new(5, 27 + 40 * row, 50, 30), $"{name} : ", pivot: Pivot.TopLeft);
            values[row] = gui.NumberField(new(65, 27 + 40 * row, 50, 20), values[row]);
        }
        if (gui.Button(new(135, 27, 100, 50), "開始測分流"))
            startTest();
        if (gui.Button(new(135, 87, 100, 50), "停止測分流"))
            stopTest();
    }

    private void DrawStatus(Gui gui) =>
        gui.Label(
            new(5, 17, 400, 80),
            $"第 1 輪\nIP索引值 : 0\nIP : \n結果輸出路徑 : {結果輸出路徑}",
            pivot: Pivot.TopLeft
        );
}
