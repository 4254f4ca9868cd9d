using Engine;

namespace Rate;

/// <summary>Asks for stars. Five lead to the store's page, fewer to a few questions.</summary>
public sealed class RateControl : Component
{
    internal const string Art = "ratepanel";

    private const int Need_To_AppStore_Rate = 5;
    private const float autoCloseSecond = 3;

    private readonly List<Sprite> m_arrStar = [];
    private Popup window = null!;
    private Node stars = null!;
    private Sprite face = null!;
    private RatingFormControl m_ratingFormControl = null!;
    private Button m_btnOk = null!;
    private Button m_btnSubmit = null!;
    private Action<int> m_dSendRate = null!;
    private int m_iRate;

    public static Node Build()
    {
        var root = new Node("RatePanel");
        root.Add<RateControl>().Lay();
        return root;
    }

    public void Init(string userID, string message, Action onClose, Action<int> sendRate)
    {
        m_ratingFormControl.Init(userID, message);
        window.Closed.Set(onClose);
        m_dSendRate = sendRate;
    }

    public void Open(bool willAutoClose)
    {
        SetRate(0);
        m_ratingFormControl.Hide();
        (stars.Active, m_btnSubmit.Node.Active, m_btnOk.Node.Active) = (true, true, false);
        window.Open();
        if (willAutoClose)
            Later(autoCloseSecond, window.Close);
    }

    private void Lay()
    {
        window = Node.AddPopup("給個評價", 820, 580, Tone.Blue);
        stars = window.Body.AddNode("Stars");
        face = stars.AddReward("face_0", 0, 126, 170, Art);
        face.Node.Swaying(5, 0.9f);
        stars.AddLabel("恭喜中大獎！玩得開心嗎？", 0, 0, 34, TextStyle.Title);
        for (var i = 1; i <= Need_To_AppStore_Rate; i++)
        {
            var (rate, place) = (i, stars.AddSprite("star_empty", (i - 3) * 116, -88, atlas: Art).Node);
            place.Name = $"Star{rate}";
            place.Add<Button>().Click.Add(() => OnClickStar(rate));
            m_arrStar.Add(place.AddSprite("star", atlas: Art));
            m_arrStar[^1].Node.SpringingUp((i - 1) * 0.04f);
        }
        m_ratingFormControl = new(window.Body, Node);
        m_btnSubmit = window.Body.AddTextButton("green", "送出", 0, -204, OnClickSubmit);
        m_btnOk = window.Body.AddTextButton("green", "前往評分", 0, -204, OnClickOk);
    }

    private void OnClickStar(int rate)
    {
        ClickSound.Play("star");
        SetRate(rate);
    }

    private void SetRate(int rate)
    {
        CancelLater();
        (m_iRate, m_btnSubmit.Interactable, face.SpriteName) = (rate, rate > 0, $"face_{rate}");
        foreach (var (index, star) in m_arrStar.Index())
            star.Node.Active = index < rate;
    }

    private void OnClickSubmit()
    {
        if (!stars.Active)
        {
            m_ratingFormControl.SendForm();
            window.Close();
            return;
        }
        var needsForm = m_iRate < Need_To_AppStore_Rate;
        (stars.Active, m_btnSubmit.Node.Active, m_btnOk.Node.Active) = (false, needsForm, !needsForm);
        m_ratingFormControl.OpenMessage(needsForm);
        m_dSendRate(m_iRate);
    }

    private void OnClickOk()
    {
        m_ratingFormControl.GoToAppStore();
        window.Close();
    }
}
