using System.Numerics;
using Engine;

namespace CollectionBook;

/// <summary>One thing that the guide says.</summary>
/// <param name="g_v3MaryTo">Where she stands. She faces the middle, and her bubble lies on that side.</param>
internal sealed record StepSetting(string g_sContext, Vector2 g_v3MaryTo)
{
    /// <summary>Lifted above the dark mask.</summary>
    public Node? g_arrShowItem { get; init; }

    /// <summary>The step ends by a click on the lifted object, and not by one anywhere.</summary>
    public bool IsClicked { get; init; }

    /// <summary>Where the arrow stands; it points left, or down if <see cref="IsArrowVertical"/>.</summary>
    public Vector2? g_v3ArrowPos { get; init; }

    public bool IsArrowVertical { get; init; }

    public Node? g_gobNeedCloseObj { get; init; }

    /// <summary>Ending this step asks for the welcome package.</summary>
    public bool g_bGetCardPackage { get; init; }
}

internal static class TutorialSteps
{
    public static StepSetting[] Of(Main shelf, Node firstBook, CardBookMgr book) =>
        [
            new("歡迎來到卡冊！\n我是小仙子，帶您逛一圈吧。", new(-300, -60)),
            new("集滿所有的卡冊，\n這份大獎就是您的！", new(-300, -150))
            {
                g_arrShowItem = shelf.Reward,
                g_v3ArrowPos = new(310, 130),
            },
            new("先翻開第一本看看。", new(400, -60))
            {
                g_arrShowItem = firstBook,
                IsClicked = true,
                g_v3ArrowPos = new(-280, -90),
            },
            new("每本有九張卡片，\n集滿一本就能領金幣。", new(-500, -100)) { g_arrShowItem = book.Cards },
            new("缺的卡片去哪裡找？\n點這裡就知道。", new(480, 110))
            {
                g_arrShowItem = book.m_btnHowToGet.Node,
                IsClicked = true,
                g_v3ArrowPos = new(-136, -26),
                IsArrowVertical = true,
            },
            new("玩遊戲或買卡包，\n都能得到卡片。", new(-480, -236)) { g_arrShowItem = book.m_gobHowGet },
            new("這一包是見面禮，\n快撕開看看！", new(-300, -60))
            {
                g_gobNeedCloseObj = book.m_gobHowGet,
                g_bGetCardPackage = true,
            },
            new("卡片都收進卡冊了，\n祝您早日集滿！", new(-300, -60)),
        ];
}
