/*
 * Stacks a turning glow, a player's picture, the golden frame and a prize frame on one node. Build
 * lays these out with glow and prize hidden, Show picks the picture, and ShowFrame registers
 * UpdateFrame with the lobby's frame setting, which is handed the end times as well. The
 * registration is taken back before another player is followed and when the component is
 * destroyed.
 */
using Engine;
using Public;

namespace Lobby;

/// <summary>A player's picture in its golden frame, and over it the prize frame that a ranking gave him, while that lasts.</summary>
public sealed class Portrait : Component
{
    private Sprite prizeFrame = null!;
    private Node effect = null!;
    private string? followedUser;

    public UITextureWithPlayerPhoto Photo { get; private set; } = null!;

    /// <summary>
    /// Null when XMain is marked destroyed or the lobby isn't there; registering and removing are
    /// then skipped.
    /// </summary>
    private static BasicInfoFrameSetting? Frames =>
        XMain.isDestroy ? null : XMain.instance?.lobby?.basicInfo?.g_frameSetting;

    public static Portrait Build(Node parent, float x, float y, int size)
    {
        var place = parent.AddNode(nameof(Portrait), x, y);
        var effect = place.AddLight("glow_ring", 0, 0, size * 2, "#ffd36a").Node.Turning(4);
        var picture = AddPicture(place, 0, 0, size);
        // At size 100 this gives 141 by 156, shifted by 15, around a picture of 90 and a golden
        // frame of 120.
        var prize = place.AddSprite("bg_prize1", 0, size * 0.15f, size * 141 / 100, size * 156 / 100, LobbyScene.Art);
        effect.Active = prize.Node.Active = false;
        return place.Add<Portrait>(portrait =>
        {
            (portrait.prizeFrame, portrait.effect) = (prize, effect);
            portrait.Photo = picture.Node.Add<UITextureWithPlayerPhoto>(photo => photo.m_ttPhoto = picture);
        });
    }

    /// <summary>A built-in picture and its frame, which covers the corners.</summary>
    public static Sprite AddPicture(Node parent, float x, float y, int size)
    {
        var picture = parent.AddSprite("avatar_21", x, y, size * 9 / 10, size * 9 / 10, "playerimage");
        // so small, the middle of its edges would be notches
        parent.AddSprite("avatar_frame", x, y, size * 6 / 5, size * 6 / 5).Kind = SpriteKind.Simple;
        return picture;
    }

    public Portrait Show(string socialID, byte image)
    {
        Photo.SetPhotoForPlayer(socialID, image);
        return this;
    }

    public void ShowFrame(FramedPlayerData player)
    {
        StopFollowing();
        // Clears the former player's look, since a player with neither frame is not registered
        // below.
        UpdateFrame(("", false));
        if (player is { PlayerFrame: PlayerFrame.一般, HasEffectFrame: false })
            return;
        // Remembered because removal needs the same ID and callback as the registration.
        followedUser = player.UserID;
        Frames?.AddBasicInfoFrameData(
            player.UserID,
            player.PlayerFrame,
            player.FrameEndTime,
            player.HasEffectFrame,
            player.EffectEndTime,
            UpdateFrame
        );
    }

    protected override void OnDestroyed() => StopFollowing();

    private void StopFollowing()
    {
        if (followedUser != null)
            Frames?.RemoveFrameData(followedUser, UpdateFrame);
        followedUser = null;
    }

    /// <summary>
    /// An empty sprite name hides the prize frame; the effect is switched independently of it.
    /// </summary>
    private void UpdateFrame((string Sprite, bool HasEffect) look) =>
        (prizeFrame.SpriteName, prizeFrame.Node.Active, effect.Active) = (
            look.Sprite,
            look.Sprite != "",
            look.HasEffect
        );
}
