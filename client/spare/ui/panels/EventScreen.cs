using Engine;

/// <summary>
/// A carousel of pictures, each with a link. Three stand side by side; when the middle one has gone by half, they change
/// their pictures and step back, so that any number of pages runs on without end.
/// </summary>
public class EventScreen : Component
{
    /// <param name="EDMPath">The page's link, if it has one.</param>
    public sealed record FileTexture(Texture mainTexture, string EDMPath = "");

    private const float FirstSlide = 5;
    private const float NextSlide = 0.01f;
    private const float SlideStep = 50;
    private const string LightOn = "tab01";
    private const string LightOff = "tab00";

    /// <summary>Its panel is the window onto the pages.</summary>
    public ScrollView m_ScrollView = null!;

    /// <summary>Its cell width is that of a page.</summary>
    public Grid m_Grid = null!;

    public Picture m_GridLeft = null!;
    public Picture m_GridCenter = null!;
    public Picture m_GridRight = null!;
    public Sprite m_BackgroundSprite = null!;
    public Button m_BtnClose = null!;

    /// <summary>The atlas of the background, the button and the lights.</summary>
    public Atlas? m_Atlas;

    private readonly List<Sprite> _listLight = [];
    private int _iImageLocation;

    public List<FileTexture> _listFileTexture { get; } = [];

    private float Offset => m_ScrollView.Node.LocalPosition.X;

    public void SetActiveOpen(bool open)
    {
        MakeLights();
        CancelLater(TheCarousel);
        if (_listFileTexture.Count == 0)
            return;
        Node.Active = open;
        if (!open)
            return;
        _iImageLocation = 0;
        LoadImage();
        WaitForSlide();
    }

    public void LoadImage()
    {
        Show(m_GridLeft, -1);
        Show(m_GridCenter, 0);
        Show(m_GridRight, 1);
        Light();
    }

    public void Light()
    {
        for (var i = 0; i < _listLight.Count; i++)
            _listLight[i].SpriteName = i == _iImageLocation ? LightOn : LightOff;
    }

    /// <summary>Slides on by a step; where a page has arrived, it stays for a while.</summary>
    public void TheCarousel()
    {
        if (m_ScrollView.IsDragging)
        {
            WaitForSlide();
            return;
        }
        m_ScrollView.DisableSpring();
        ScrollViewMove(Offset - SlideStep);
        if (Offset is <= -SlideStep or > 0)
            return;
        ScrollViewMove(0);
        WaitForSlide();
    }

    /// <summary>Moves the pages behind their window.</summary>
    public void ScrollViewMove(float x) => m_ScrollView.MoveRelative(new(x - Offset, 0));

    public void onClickOpenUrl(Node picture)
    {
        if (picture.Name.Length > 0)
            Device.OpenUrl(picture.Name);
    }

    public void onClickClose()
    {
        CancelLater(TheCarousel);
        Node.Active = false;
    }

    // the pages have no end that could hold them
    protected override void OnCreated() => m_ScrollView.RestrictWithinPanel = false;

    protected override void OnStart()
    {
        (m_BackgroundSprite.Atlas, m_BackgroundSprite.SpriteName) = (m_Atlas, "banner_bg");
        m_BtnClose.SetSprites("close_1", "close_1", "close_2");
        m_BtnClose.Click.Add(onClickClose);
        foreach (var picture in new[] { m_GridLeft, m_GridCenter, m_GridRight })
            Touch.On(picture.Node).Click.Add(onClickOpenUrl);
    }

    protected override void OnUpdate()
    {
        if (_listFileTexture.Count == 0 || MathF.Abs(Offset) <= m_Grid.CellWidth / 2)
            return;
        var back = Offset > 0;
        _iImageLocation = PageAt(back ? -1 : 1);
        LoadImage();
        ScrollViewMove(Offset + (back ? -m_Grid.CellWidth : m_Grid.CellWidth));
    }

    private void WaitForSlide()
    {
        CancelLater(TheCarousel);
        Later(FirstSlide, TheCarousel, NextSlide);
    }

    private int PageAt(int steps) => (_iImageLocation + steps + _listFileTexture.Count) % _listFileTexture.Count;

    private void Show(Picture picture, int steps)
    {
        var page = _listFileTexture[PageAt(steps)];
        (picture.Texture, picture.Node.Name) = (page.mainTexture, page.EDMPath);
    }

    private void MakeLights()
    {
        foreach (var light in _listLight)
            light.Node.DestroyNow();
        _listLight.Clear();
        var pages = _listFileTexture.Count;
        for (var i = 0; i < pages; i++)
        {
            var light = new Node($"LightUISprite{i:00}", Node)
            {
                LocalPosition = new((i - (pages - 1) / 2f) * 30, -250, 0),
            };
            _listLight.Add(
                light.Add<Sprite>(sprite =>
                {
                    (sprite.Atlas, sprite.SpriteName, sprite.Depth) = (m_Atlas, LightOff, 2);
                    sprite.SetSize(20, 20);
                })
            );
        }
    }
}
