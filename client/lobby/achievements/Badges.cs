using Engine;
using Utility;

namespace Lobby;

/// <summary>The pictures of achievements.</summary>
internal static class Badges
{
    private static readonly Color Dark = Color.FromHex("#cfc8e6");

    /// <param name="isLit">False for one that the player doesn't have yet.</param>
    public static Sprite AddAchievement(this Node parent, int id, float x, float y, int size, bool isLit = true)
    {
        var badge = parent.AddSprite("", x, y, size, size);
        if (isLit)
            AtlasRegisterManager.RegisterAchievementAtlas(id, badge);
        else
        {
            AtlasRegisterManager.RegisterAchievementAtlas(AchievementMgr.GetNotAchieveBadgeSpriteName(id), badge);
            badge.Color = Dark;
        }
        return badge;
    }
}
