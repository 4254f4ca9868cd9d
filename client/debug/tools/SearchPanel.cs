using Engine;

namespace Jux;

/// <summary>Takes note of panels, and writes them into a file by their depth: for finding out what covers what.</summary>
public static class SearchPanel
{
    private const string st_Depth = "深度 : ";

    private static readonly string st_Divide = new('-', 140);
    private static readonly List<Data> m_listData = [];

    public static string st_OutputFullName => Path.Combine(Device.DataFolder, "PanelData.txt");

    public static void addPanel(Panel panel)
    {
        if (m_listData.Exists(data => data.Panel == panel))
            return;
        List<string> parents = [];
        // the roots of the stage are nobody's parents to a developer
        for (var node = panel.Node.Parent; node?.Parent != null; node = node.Parent)
            parents.Insert(0, node.Name);
        var text = $"[ {panel.Node.Name} ] 層級 : {(parents.Count == 0 ? "None" : string.Join(" > ", parents))}";
        m_listData.Add(new(panel, panel.Depth, text));
        Log.Info(text);
    }

    public static void printData()
    {
        var groups = m_listData
            .OrderBy(data => data.g_iDepth)
            .GroupBy(data => data.g_iDepth)
            .Select(group => $"{st_Depth}{group.Key}\n" + string.Concat(group.Select(data => $"\n{data.Text}\n")));
        Directory.CreateDirectory(Device.DataFolder);
        File.WriteAllText(st_OutputFullName, (string.Join($"{st_Divide}\n\n", groups) + "\n").ReplaceLineEndings());
        m_listData.Clear();
        Log.Warn("PanelData 生成完畢");
    }

    private sealed record Data(Panel Panel, int g_iDepth, string Text);
}
