/*
 * Draws the recipe book and lets the player leaf through it, switch courses or look into the
 * refrigerator. Build makes the fixed parts; UpdateView must then supply the data before a mark,
 * arrow or the refrigerator can be used. Page changes run through TurnTo, which refreshes the
 * course marks, replaces the content by way of Clear and fills up to two pages with SetPage. The
 * refrigerator uses the same content node, so recipes and stock never stand side by side. Cooking
 * itself is left to the onClickMake callback.
 */
using Engine;
using Lobby.Inbox;

namespace Lobby.MothersDay;

/// <summary>The open book: two dishes at a time, a mark for each course, and the refrigerator's stock in their place.</summary>
public sealed class RecipeBook : Component
{
    /// <summary>
    /// Distance from the spine to the centre of a page; the tutorial uses it too, to find the left
    /// one.
    /// </summary>
    public const int PageX = 204;

    private const string Art = MothersDayPage.Art;
    private const int Pages = 2;

    /// <summary>Dark red, for names and sums on the book's paper.</summary>
    private static readonly TextStyle Printed = new(FontWeight.Black, [Color.FromHex("#a8182c")]);

    /// <summary>
    /// Indexed by the number of a CuisineType, and its length is where Turn wraps around, so order
    /// and count must match that enum.
    /// </summary>
    private static readonly string[] Courses = ["前菜", "主菜", "甜點"];

    private (Button Mark, Sprite Status)[] bookMarks = [];
    private Node turnButtons = null!;
    private Node? content;
    private Action<Cuisine> onClickMake = null!;
    private MainPageData data = null!;
    private CuisineType activeMark;

    /// <summary>Of the dish on the left page, within its course.</summary>
    private int first;
    private bool showsRefrigerator;

    public static RecipeBook Build(Node parent, float x, float y, Action<Cuisine> onClickMake)
    {
        var node = parent.AddNode("Book", x, y);
        var book = node.Add<RecipeBook>(book => book.onClickMake = onClickMake);
        // AddMark's click handlers capture book, which is why the marks are made after the
        // component exists.
        book.bookMarks = [.. Enum.GetValues<CuisineType>().Select(AddMark)];
        node.AddSprite("book", atlas: Art);
        book.turnButtons = node.AddNode("Turn");
        book.turnButtons.AddRoundButton("orange", "left", -420, 20, 58, () => book.Turn(-1)).Node.Name =
            "PreviousDishes";
        book.turnButtons.AddRoundButton("orange", "right", 420, 20, 58, () => book.Turn(1)).Node.Name = "NextDishes";
        var fridge = node.AddSprite("fridge", 530, -110, atlas: Art).Node;
        fridge.AddLabel("冰箱", 14, -70, 28, TextStyle.Outlined);
        fridge.Add<Button>().Click.Add(book.OnClickRefrigeratorBtn);
        return book;

        (Button, Sprite) AddMark(CuisineType type)
        {
            // Marks stand 150 apart: type 0 at -320, 1 at -170 and 2 at -20.
            var mark = node.AddTextButton(
                "dark",
                Courses[(int)type],
                (int)type * 150 - 320,
                268,
                () => book.TurnTo(type, 0),
                142,
                60
            );
            return (mark, mark.Node.AddSprite("badge_new", 54, 22, 40, 40));
        }
    }

    public void UpdateView(MainPageData mainData)
    {
        data = mainData;
        // Keeps the player's course and page, but an open refrigerator gives way to the recipes.
        TurnTo(activeMark, first);
    }

    /// <summary>Past a course's last pages comes the next course, and after the last the first.</summary>
    private void Turn(int direction)
    {
        var to = first + direction * Pages;
        // Adding the length keeps the remainder from going negative: back from course 0 of 3 gives
        // (0 - 1 + 3) % 3 = 2.
        var neighbour = (CuisineType)(((int)activeMark + direction + Courses.Length) % Courses.Length);
        // With 4 dishes, forward from 0 leads to 2, and from 2 to 4, which is past the end and
        // opens the next course at 0. Going back into a course of 4 opens it at 2; Math.Max covers
        // a course with fewer than two dishes.
        if (to >= 0 && to < data.Of(activeMark).Length)
            TurnTo(activeMark, to);
        else
            TurnTo(neighbour, direction > 0 ? 0 : Math.Max(0, data.Of(neighbour).Length - Pages));
    }

    private void TurnTo(CuisineType type, int dish)
    {
        (activeMark, first) = (type, dish);
        foreach (var (course, (mark, status)) in bookMarks.Index())
        {
            var open = data.Of((CuisineType)course).Where(own => !own.isCooked).ToArray();
            mark.SetSprites(course == (int)type ? "btn_red" : "btn_dark");
            // A course with nothing left to cook, or with no dishes, gets the check; otherwise the
            // bell appears when at least one uncooked dish is ready, and stays hidden when none
            // is.
            status.SpriteName = open.Length == 0 ? "check_on" : "icon_bell";
            status.Enabled = open.Length == 0 || open.Any(own => own.isReady);
        }
        var pages = Clear(forRefrigerator: false);
        // Index 0 goes to -204 and index 1 to 204; a single remaining dish leaves the right side
        // empty.
        foreach (var (i, cuisine) in data.Of(type).Skip(first).Take(Pages).Index())
            SetPage(pages.AddNode("Page", (i * 2 - 1) * PageX), cuisine);
    }

    private void SetPage(Node page, Cuisine dish)
    {
        var isDue = dish is { isReady: true, isCooked: false };
        if (isDue)
            page.AddLight("rays", 0, 84, 300, "#ff8020").Node.Turning(12);
        page.AddLabel(dish.Recipe.Name, 0, 184, 32, Printed, 330);
        page.AddSprite("plate", 0, 34, 230, 54, EventEndPanel.Art);
        page.AddSprite($"dish_{dish.Recipe.index}", 0, 92, 150, 150, Art);
        page.AddIngredients(dish, data, -38, 88);
        var prize = new Amount(page, 0, -118, 27, 320);
        (prize.Label.Style, prize.Value) = (Printed, dish.reward);
        var makeBtn = page.AddTextButton(
            dish.isCooked ? "gold" : "green",
            dish.isCooked ? "已完成" : "開始料理",
            0,
            -172,
            null,
            200,
            64
        );
        // A cooked dish keeps an enabled button for its looks, and the clearing below takes away
        // its click handlers.
        makeBtn.Interactable = dish.isReady || dish.isCooked;
        if (dish.isCooked)
            makeBtn.Click.Clear();
        // From here on the dish is ready and uncooked, so onClickMake is never handed another
        // kind.
        if (!isDue)
            return;
        makeBtn.Node.Name = $"Make{dish.Recipe.index}";
        makeBtn.Node.AddSprite("icon_bell", 92, 22, 42, 42).Node.Swaying(14, 0.25f);
        makeBtn.Click.Add(() => onClickMake(dish));
    }

    private void OnClickRefrigeratorBtn()
    {
        ClickSound.Play();
        // The button toggles: a second click returns to the page that was open before.
        if (showsRefrigerator)
        {
            TurnTo(activeMark, first);
            return;
        }
        var rack = Clear(forRefrigerator: true);
        // Fills rows of four: item 5 is in column 1 of row 1, at x = 190 - 326 = -136 and y = 168
        // - 106 = 62.
        foreach (var (i, (food, quantity)) in data.refrigeratorData.Index())
            rack.AddFood(i % 4 * 190 - 326, 168 - i / 4 * 106, food, $"{quantity}")
                .AddLabel(MothersDayFoodItemData.GetFoodName((int)food), 48, 0, 23, TextStyle.Gold, 84, Align.Left);
    }

    /// <summary>Fresh pages, which unfold from the spine.</summary>
    private Node Clear(bool forRefrigerator)
    {
        content?.Active = false;
        content?.Destroy();
        var pages = content = Node.AddNode("Pages");
        (showsRefrigerator, turnButtons.Active) = (forRefrigerator, !forRefrigerator);
        // Scales the width alone, from a twentieth to full size.
        Tween.Value(0.05f, 1, 0.22f, width => pages.LocalScale = new(width, 1, 1)).Bind(this);
        return pages;
    }
}
