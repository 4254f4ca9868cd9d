/*
 * Runs the rating in two steps within one popup. Build lays it out, Init passes the callbacks, and
 * Open resets it to the stars. Submitting there sends the number of stars and replaces them with
 * the form's message: below five the submit button stays, to send the form, and at five a button
 * to the store takes its place. OnClickSubmit knows the step by whether the stars are still
 * active.
 */
using Engine;

namespace Rate;

/// <summary>Asks for stars. Five lead to the store's page, fewer to a few questions.</summary>
public sealed class RateControl : Component
{
    internal const string Art = "ratepanel";

    /// <summary>
    /// Both the number of stars laid out and the rating that leads to the store. Moods needs an
    /// entry for each rating from 0 to this number.
    /// </summary>
    private const int Need_To_AppStore_Rate = 5;
    private const float autoCloseSecond = 3;
    private const int StarSize = 124;

    /// <summary>The host's mood at so many stars.</summary>
    private static readonly Rabbit.Mood[] Moods =
    [
        Rabbit.Mood.Happy,
        Rabbit.Mood.Sad,
        Rabbit.Mood.Sad,
        Rabbit.Mood.Calm,
        Rabbit.Mood.Happy,
        Rabbit.Mood.Thrilled,
    ];

    /// <summary>
    /// In order from the left: index 0 is the star for a rating of 1.
    /// </summary>
    private readonly List<Sprite> m_arrStar = [];
    private Popup window = null!;
    private Particles confetti = null!;
    private Node stars = null!;
    private Rabbit host = null!;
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

    /// <summary>
    /// Must run before the player can submit, because OnClickSubmit calls m_dSendRate without a
    /// check for null.
    /// </summary>
    public void Init(string userID, string message, Action onClose, Action<int> sendRate)
    {
        m_ratingFormControl.Init(userID, message);
        window.Closed.Set(onClose);
        m_dSendRate = sendRate;
    }

    public void Open(bool willAutoClose)
    {
        // Also cancels a close still pending from an earlier opening, so it has to come before the
        // new timer is set below.
        SetRate(0);
        m_ratingFormControl.Hide();
        (stars.Active, m_btnSubmit.Node.Active, m_btnOk.Node.Active) = (true, true, false);
        confetti.Enabled = true;
        window.Open();
        if (willAutoClose)
            Later(autoCloseSecond, window.Close);
    }

    private void Lay()
    {
        window = Node.AddPopup("給個評價", 1110, 580, Tone.Blue);
        confetti = window.Body.AddConfetti();
        window.Body.AddRays(-390, -10, 560);
        host = Rabbit.Create(window.Body, -402, -244, 420);
        // beside him
        var page = window.Body.AddNode("Page", 166);
        stars = page.AddNode("Stars");
        stars.AddCard(0, 42, 684, 340, Tone.Violet);
        stars.AddSprite("prize_chest", -256, -184, 140, 140);
        stars.AddSprite("prize_coins", -350, -194, 130, 130);
        stars.AddLabel("恭喜中大獎！\n玩得開心嗎？", 0, 122, 48, TextStyle.Title, 640).Height = 140;
        for (var i = 1; i <= Need_To_AppStore_Rate; i++)
        {
            // rate is a copy for the click handler: the loop has one variable i, which would be 6
            // for each star once the loop is done. The offsets run from -252 to 252, centred on
            // the third star.
            var (rate, place) = (i, stars.AddStarSocket((i - 3) * 126, -30, StarSize));
            place.Name = $"Star{rate}";
            // The button sits on the socket and not on the star, because SetRate hides the stars
            // above the rating and they must still be clickable.
            place.Add<Button>().Click.Add(() => OnClickStar(rate));
            m_arrStar.Add(place.AddSprite("rate_star", 0, 0, StarSize, StarSize));
            m_arrStar[^1].Node.SpringingUp((i - 1) * 0.04f);
        }
        m_ratingFormControl = new(page, Node);
        m_btnSubmit = page.AddTextButton("green", "送出", 0, -204, OnClickSubmit);
        m_btnOk = page.AddTextButton("green", "前往評分", 0, -204, OnClickOk);
    }

    private void OnClickStar(int rate)
    {
        ClickSound.Play("star");
        SetRate(rate);
    }

    private void SetRate(int rate)
    {
        // Picking a star stops the automatic close, so the window does not shut on a player who is
        // rating.
        CancelLater();
        (m_iRate, m_btnSubmit.Interactable) = (rate, rate > 0);
        // The rating is the index, so it has to lie between 0 and 5.
        host.Show(Moods[rate]);
        // A rating of 3 shows the stars at index 0, 1 and 2 and hides the other two.
        foreach (var (index, star) in m_arrStar.Index())
            star.Node.Active = index < rate;
    }

    private void OnClickSubmit()
    {
        // With the stars gone the same button belongs to the form: it sends the answers and
        // closes, without sending the rating a second time.
        if (!stars.Active)
        {
            m_ratingFormControl.SendForm();
            window.Close();
            return;
        }
        var needsForm = m_iRate < Need_To_AppStore_Rate;
        (stars.Active, m_btnSubmit.Node.Active, m_btnOk.Node.Active) = (false, needsForm, !needsForm);
        m_ratingFormControl.OpenMessage(needsForm);
        confetti.Enabled = !needsForm;
        // The rating goes out on leaving the stars, so it counts even if the player closes the
        // window without sending the form.
        m_dSendRate(m_iRate);
    }

    private void OnClickOk()
    {
        m_ratingFormControl.GoToAppStore();
        window.Close();
    }
}
