using Engine;
using Games.Kit;

namespace Game82;

/// <summary>Plays the server while the scene runs by itself: every spin brings the rounds that a tester has entered.</summary>
public sealed class QATestPanel : Component
{
    private readonly TextInput[] m_lblIcon = new TextInput[Drums.Count];
    private readonly List<ReelStop[]> rounds = [];
    private Label m_lblShowFakeData = null!;
    private bool isAsked;

    /// <summary>Set by the scene.</summary>
    public Game82Root Root { get; set; } = null!;

    public void OnSpin()
    {
        isAsked = true;
        send();
    }

    protected override void OnStart()
    {
        var layer = SlotScene.AddLayer(Node, "TestPanel", 50);
        var panel = layer.AddSprite("panel_dark", 0, 60, 720, 380).Node;
        panel.Active = false;
        layer.AddButton("btn_blue", "測試", -570, 326, 120, 50).Click.Add(() => panel.Active = !panel.Active);
        for (var i = 0; i < m_lblIcon.Length; i++)
        {
            m_lblIcon[i] = panel.AddInput("", (i - 1) * 220, 140, 210, 56);
            m_lblIcon[i].Value = $"{eGameIcon.eGI_Red7}";
        }
        (string, Action)[] actions = [("加入", addData), ("送出", send), ("清除", reset)];
        foreach (var (i, (text, action)) in actions.Index())
            panel.AddButton("btn_blue", text, (i - 1) * 165, 76, 156, 56).Click.Add(action);
        m_lblShowFakeData = panel.AddLabel("", 0, -66, 20, width: 660);
        m_lblShowFakeData.SetSize(660, 210);
    }

    /// <summary>Takes the names of three icons; with any other text nothing is added.</summary>
    private void addData()
    {
        var icons = Array.ConvertAll(m_lblIcon, field => Array.IndexOf(Enum.GetNames<eGameIcon>(), field.Value.Trim()));
        if (icons.Contains(-1))
            return;
        rounds.Add(Array.ConvertAll(icons, icon => icon == 0 ? new ReelStop(2, 1) : new(icon)));
        m_lblShowFakeData.Text += $"{rounds.Count}:{string.Join(", ", icons.Select(icon => (eGameIcon)icon))}\n";
    }

    private void reset()
    {
        rounds.Clear();
        m_lblShowFakeData.Text = "";
    }

    /// <summary>Answers the spin that waits, if there is anything to answer with.</summary>
    private void send()
    {
        if (!isAsked || rounds.Count == 0)
            return;
        isAsked = false;
        Root.Deliver(
            GameData.Write(
                0,
                0,
                [.. rounds.Select((stops, i) => GameData.Pack(new(stops, 0, GameData.getRandomOdds(Maths.Dice, i))))]
            )
        );
    }
}
