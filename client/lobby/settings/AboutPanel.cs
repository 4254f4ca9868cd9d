/*
 * Builds the "about" popup: a picture with the title and version, and below it four cards that
 * open web addresses. The cards carry no click code of their own; each is named after its address,
 * and the WebSite component on their parent turns the names into links.
 */
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>The program's version, and links to the fan page and to the small print.</summary>
internal static class AboutPanel
{
    private const string Art = "panelabout";
    /// <summary>
    /// Takes the server's address and the text of message 12441. The other three links use their
    /// message text as the whole address.
    /// </summary>
    private const string OPEN_FB_FAN_PAGE_BY_BROWSER = "{0}/pages/{1}";
    private const int FanPageText = 12441;
    private const int AgreementText = 12442;
    private const int PolicyText = 12443;
    private const int GameTermsText = 12444;

    public static Node Build()
    {
        var popup = Popup.Build("PanelAbout", "關於", 980, 600);
        var view = popup.Body.AddSprite("valley", 0, 116, atlas: Art).Node;
        var title = view.AddSprite("title", 0, 18, atlas: "loading");
        // Scales the title to a height of 170 and keeps its proportions: 600 by 300 would become
        // 340 by 170.
        title.SetSize(title.Width * 170 / title.Height, 170);
        title.Node.Bobbing(5, 2);
        view.AddGlints(0, 10, 520, 140);
        view.AddLabel($"版本 {Device.AppVersion}　遊戲幣僅供娛樂，不能兌換現金", 0, -92, 21, TextStyle.Outlined, 800);
        (string Picture, string Caption, string Address, Tone Tone)[] links =
        [
            (
                "fans",
                "粉絲專頁",
                string.Format(OPEN_FB_FAN_PAGE_BY_BROWSER, PathMgr.ServerAddress, GetSystemMsg(FanPageText)),
                Tone.Blue
            ),
            ("agreement", "使用者協議", GetSystemMsg(AgreementText), Tone.Red),
            ("privacy", "隱私權政策", GetSystemMsg(PolicyText), Tone.Green),
            ("terms", "服務條款", GetSystemMsg(GameTermsText), Tone.Gold),
        ];
        var site = popup.Body.AddNode("Links", 0, -134);
        foreach (var (place, link) in links.Index())
        {
            // Subtracting 1.5 centres four cards: they stand at -333, -111, 111 and 333. A fifth
            // link would need another middle.
            var card = site.AddCard((place - 1.5f) * 222, 0, 214, 236, link.Tone).Node;
            // The name is what WebSite opens, so renaming the node would change the link.
            card.Name = link.Address;
            card.AddReward(link.Picture, 0, 26, 104, Art);
            card.AddLabel(link.Caption, 0, -76, 28, TextStyle.Title, 190);
        }
        // Comes after the loop, because WebSite goes through the children once, when it is
        // created.
        site.Add<WebSite>();
        return popup.Node;
    }
}
