/*
 * Keeps one register for each bundle, with its atlas and the sprites that wait for it. Registering
 * a sprite shows it or notes it down but starts no load, so the matching Load method must be
 * called for the atlas to arrive. GetAssetBundle then hands the atlas to OnDownloadAtlasFinished,
 * which serves the waiting sprites. Clear empties both registers.
 */
using Engine;

namespace Utility;

/// <summary>
/// Gives sprites a picture of an atlas that may still be on its way: at once when it is here, else when it arrives.
/// </summary>
public static class AtlasRegisterManager
{
    private static readonly AtlasRegister achievementPool = new("juxachievement");
    private static readonly AtlasRegister gameLogoPool = new("gamelogo");

    public static void RegisterAchievementAtlas(int achievementID, Sprite sprite) =>
        RegisterAchievementAtlas(Lobby.AchievementMgr.GetBadgeSpriteName(achievementID), sprite);

    public static void RegisterAchievementAtlas(string badgeSpriteName, Sprite sprite) =>
        achievementPool.RegisterAtlas(badgeSpriteName, sprite);

    public static void RegisterGameLogoAtlas(string gameLogoSpriteName, Sprite sprite) =>
        gameLogoPool.RegisterAtlas(gameLogoSpriteName, sprite);

    /// <summary>
    /// Game 7 gives "Game07", or "SpecialGame07" for the big logo; game 123 gives "Game123".
    /// </summary>
    public static void RegisterGameLogoAtlas(int gameID, bool isBigLogo, Sprite sprite) =>
        RegisterGameLogoAtlas($"{(isBigLogo ? "SpecialGame" : "Game")}{gameID:00}", sprite);

    public static void LoadAchievementAtlas() => achievementPool.DownloadAtlas();

    public static void LoadGameLogoAtlas() => gameLogoPool.DownloadAtlas();

    public static void Clear()
    {
        achievementPool.Clear();
        gameLogoPool.Clear();
    }

    private sealed class AtlasRegister(string bundleName)
    {
        /// <summary>
        /// Keyed by sprite, so one that is registered twice before the atlas arrives gets only the
        /// later name.
        /// </summary>
        private readonly Dictionary<Sprite, string> waitingSprites = [];
        private Atlas? atlas;

        public void RegisterAtlas(string spriteName, Sprite sprite)
        {
            if (atlas == null)
                waitingSprites[sprite] = spriteName;
            else
                Show(sprite, spriteName);
        }

        public void DownloadAtlas() =>
            Public.AssetMgr.Instance.GetAssetBundle<Atlas>(bundleName, OnDownloadAtlasFinished);

        /// <summary>
        /// Sprites registered after this wait again until an atlas arrives; those already shown
        /// keep theirs.
        /// </summary>
        public void Clear()
        {
            atlas = null;
            waitingSprites.Clear();
        }

        private void OnDownloadAtlasFinished(Atlas arrived)
        {
            atlas = arrived;
            foreach (var (sprite, spriteName) in waitingSprites)
                Show(sprite, spriteName);
            // Emptied so that the register doesn't hold on to sprites that have their picture.
            waitingSprites.Clear();
        }

        private void Show(Sprite sprite, string spriteName)
        {
            sprite.Atlas = atlas;
            sprite.SpriteName = spriteName;
        }
    }
}
