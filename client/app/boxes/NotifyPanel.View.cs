/*
 * Builds the notice panel's elements once and fills them anew for each message. Build creates them
 * and hides the optional ones; Lay then sets text, picture, button and further elements, fits the
 * background and hands the panel's new position to MoveTo. Lay and its helpers mostly only switch
 * elements on, so Clear has to run between two notices, or parts of the former one stay visible.
 * Extra sprites stay in m_listOtherSprite and are used again.
 */
using System.Numerics;
using Engine;

public sealed partial class NotifyPanel
{
    /// <summary>Above the screens, games included.</summary>
    private const int PanelDepth = 600;

    /// <summary>From the upper edge: the bar, and the gap below it. Games have their pools further down.</summary>
    private const float Room = 84;

    /// <summary>
    /// Keeps the right edge of the text 18 units inside the panel's right edge.
    /// </summary>
    private static readonly Vector3 m_v3MessagePos = new(-18, 0, 0);
    private static readonly Vector2 PictureSize = new(64, 64);

    /// <summary>Pictures of the further elements; the notice's own picture is the first.</summary>
    private readonly List<Sprite> m_listOtherSprite = [];
    /// <summary>
    /// Build assigns this and the element fields below; a NotifyPanel added to a node in any other
    /// way would hold nulls here.
    /// </summary>
    private Sprite m_spBackground = null!;
    private Label m_lbContent = null!;
    private Sprite m_spPic = null!;
    private Sprite m_ttPhoto = null!;
    private Public.UITextureWithPlayerPhoto photo = null!;
    private Label m_lbOtherText = null!;
    private Sprite m_spClick = null!;
    private Button m_uiClick = null!;

    /// <summary>The panel's right edge lies on its node, as do those of the background and the text.</summary>
    public static NotifyPanel Build(Node parent)
    {
        var node = new Node(nameof(NotifyPanel)) { LocalPosition = new(2000, 0, 0) };
        node.Add<Panel>(panel => panel.Depth = PanelDepth);
        var notices = node.Add<NotifyPanel>();
        notices.m_spBackground = node.AddSprite(DefultBackgroundName, width: 300, height: 80);
        notices.m_spBackground.Pivot = Pivot.Right;
        notices.m_lbContent = node.AddLabel("", size: 24, align: Align.Right);
        notices.m_spPic = node.AddSprite("white");
        notices.m_spPic.Pivot = Pivot.Right;
        // Being in the list, the notice's own picture is hidden by Clear and can be handed out by
        // FreeSprite.
        notices.m_listOtherSprite.Add(notices.m_spPic);
        notices.m_ttPhoto = node.AddSprite("avatar_00", width: 64, height: 64, atlas: "playerimage");
        notices.photo = notices.m_ttPhoto.Node.Add<Public.UITextureWithPlayerPhoto>(photo =>
            photo.m_ttPhoto = notices.m_ttPhoto
        );
        notices.m_lbOtherText = node.AddLabel("", size: 22, align: Align.Left);
        notices.m_uiClick = node.AddButton("btn_green", "");
        notices.m_spClick = notices.m_uiClick.Node.Need<Sprite>();
        notices.Clear();
        // Joins the parent only when all fields are set and the optional elements are hidden.
        node.Parent = parent;
        return notices;
    }

    /// <summary>
    /// The order matters: the text is set before it is measured, the background is sized before
    /// further elements are centred on it, and scale and target come last because a BG element may
    /// change the background's size.
    /// </summary>
    private void Lay(Message message)
    {
        (m_spBackground.Atlas, m_spBackground.SpriteName) = (message.g_atBackground, message.g_stBackgreoundSpriteName);
        m_lbContent.Text = message.g_stMessage;
        m_lbContent.Node.LocalPosition = m_v3MessagePos;
        var size = m_lbContent.PrintedSize;
        var (width, height) = ((int)size.X + m_iAdjustBGHeight_Message, (int)size.Y + m_iAdjustBGHeight_Message);
        if (message.g_bHavePic)
        {
            LayPicture(message, size);
            width += m_spPic.Width;
            // The taller of picture and text decides the height, each with its own margin.
            if (m_spPic.Height > size.Y)
                height = m_spPic.Height + m_iAdjustBGHeight_Pic;
        }
        m_spBackground.SetSize(width, height);
        SetButton(message.g_ButtonSetting);
        // further elements take the place of the notice's own picture
        m_spPic.Node.Active &= message.g_OtherSetting.Length == 0;
        foreach (var other in message.g_OtherSetting)
            SetOtherText(other);
        // Shrinks a panel that is higher than Room and never enlarges one: a height of 168 gives
        // 84 / 168 = 0.5, while 80 would give 1.05 and stays at 1.
        Node.LocalScale = new(Math.Min(1, Room / m_spBackground.Height));
        m_fMoveBackTarget = m_fMoveForwardTarget + m_spBackground.Width + m_iCorrectDistance;
        MoveTo(m_fMoveBackTarget);
    }

    /// <summary>Lays the picture left of the text; both stand on the middle line.</summary>
    private void LayPicture(Message message, Vector2 textSize)
    {
        (m_spPic.Atlas, m_spPic.SpriteName) = (message.g_atPicAtlas, message.g_stPicSpriteName);
        // A picture alone keeps its own size; beside a text it is forced to 64 by 64.
        if (message.g_bOnlyPic)
            m_spPic.MakePixelPerfect();
        else
            m_spPic.SetSize((int)PictureSize.X, (int)PictureSize.Y);
        // The pivot is on the right, so this places the picture's right edge. With a text 200
        // wide, the text's left edge is at -18 - 200 = -218, and m_fPicAndConentDivide shifts the
        // picture from there.
        m_spPic.Node.LocalPosition = new(m_v3MessagePos.X - textSize.X + m_fPicAndConentDivide, m_v3MessagePos.Y, 0);
        m_spPic.Node.Active = true;
    }

    /// <summary>
    /// Clears isPressed even when there is no button, so that a press on the former notice doesn't
    /// count for this one. Without a setting or a callback the button stays as Clear left it,
    /// hidden.
    /// </summary>
    private void SetButton(ButtonSetting? setting)
    {
        isPressed = false;
        if (setting?.g_ClickCallBack is not { } onClick)
            return;
        m_uiClick.Node.LocalPosition = setting.g_pos;
        m_spClick.Atlas = setting.g_atlas;
        setting.g_spName.SetOn(m_uiClick);
        // Comes after atlas and name, so that the size is that of the new picture.
        m_spClick.MakePixelPerfect();
        m_uiClick.Click.Set(() =>
        {
            // Set before the callback, which therefore already finds the notice marked as pressed.
            isPressed = true;
            onClick();
        });
        m_uiClick.Node.Active = true;
    }

    /// <summary>
    /// There is one background, one photo and one further text, so a second element of such a type
    /// overwrites the first. Elements of the remaining types get a sprite each.
    /// </summary>
    private void SetOtherText(OtherSetting setting)
    {
        switch (setting.type)
        {
            case SettingType.BG:
                (m_spBackground.Atlas, m_spBackground.SpriteName) = (setting.g_Atlas, setting.spName);
                // Replaces the size that Lay worked out from the text. Pictures later in the array
                // are centred on this new width, earlier ones on the old.
                m_spBackground.SetSize(setting.g_Width, setting.g_Height);
                break;
            case SettingType.Photo:
                photo.SetPhotoForPlayer(setting.g_sText, setting.ImageIndex);
                m_ttPhoto.Node.LocalPosition = setting.g_v3Pos;
                m_ttPhoto.Node.Active = true;
                break;
            case SettingType.Message:
                m_lbOtherText.Text = setting.g_sText;
                m_lbOtherText.SetSize(setting.g_Width, setting.g_Height);
                m_lbOtherText.Node.LocalPosition = setting.g_v3Pos;
                m_lbOtherText.Node.Active = true;
                break;
            default:
                SetSpriteContent(FreeSprite(), setting);
                break;
        }
    }

    private Sprite FreeSprite()
    {
        // An inactive sprite counts as free. Lay has just hidden m_spPic when there are further
        // elements, so that one, first in the list, is taken first.
        if (m_listOtherSprite.Find(sprite => !sprite.Node.Active) is { } free)
            return free;
        var added = Node.AddSprite("white");
        // SetSpriteContent reckons with a pivot on the right, so added sprites need the same one.
        added.Pivot = m_spPic.Pivot;
        m_listOtherSprite.Add(added);
        return added;
    }

    private void SetSpriteContent(Sprite sprite, OtherSetting setting)
    {
        (sprite.Atlas, sprite.SpriteName) = (setting.g_Atlas, setting.spName);
        if (setting.g_Width != 0 && setting.g_Height != 0)
            sprite.SetSize(setting.g_Width, setting.g_Height);
        else
            sprite.MakePixelPerfect();
        // The background reaches from -Width to 0. With widths of 300 and 100 the sprite's right
        // edge goes to (300 - 100) * -0.5 = -100, so it covers -200 to -100 around the middle at
        // -150. The sprite must have its final size by now.
        if (setting.g_v3Pos.X == 0)
            setting.g_v3Pos = setting.g_v3Pos with { X = (m_spBackground.Width - sprite.Width) * -0.5f };
        sprite.Node.LocalPosition = setting.g_v3Pos;
        // A sprite without a picture name stays hidden, and so FreeSprite hands it out again for
        // the next element.
        sprite.Node.Active = setting.spName.Length > 0;
    }

    /// <summary>
    /// Background and main text are left alone, because Lay overwrites both for each notice.
    /// </summary>
    private void Clear()
    {
        foreach (var sprite in m_listOtherSprite)
            sprite.Node.Active = false;
        m_ttPhoto.Node.Active = false;
        m_lbOtherText.Node.Active = false;
        m_uiClick.Node.Active = false;
    }
}
