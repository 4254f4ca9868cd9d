using System.Numerics;
using Engine;

public sealed partial class NotifyPanel
{
    private sealed record Message(
        string g_stMessage,
        Atlas? g_atPicAtlas,
        string g_stPicSpriteName,
        Atlas? g_atBackground,
        string g_stBackgreoundSpriteName,
        ButtonSetting? g_ButtonSetting,
        OtherSetting[] g_OtherSetting
    )
    {
        private const double LongestWait = 60;

        private readonly double since = Time.Now;

        /// <summary>
        /// The player has sat in a window for so long that it may be true no more: the friend has gone, the tournament is over.
        /// </summary>
        public bool IsOld => g_ButtonSetting == null && Time.Now - since > LongestWait;

        /// <summary>The player has just asked for it, maybe in a window.</summary>
        public bool IsAnswer { get; init; }

        public bool g_bHavePic => g_atPicAtlas != null;

        public bool g_bOnlyPic => g_bHavePic && g_stMessage.Length == 0;
    }

    /// <summary>One more element of a notice.</summary>
    public sealed class OtherSetting
    {
        public SettingType type { get; init; }

        /// <summary>A picture without a width or a height takes its own size.</summary>
        public int g_Width { get; init; }

        public int g_Height { get; init; }

        public Atlas? g_Atlas { get; init; }

        public string spName { get; init; } = "";

        /// <summary>A picture with x 0 is laid in the middle, and remembers where that was.</summary>
        public Vector3 g_v3Pos { get; set; }

        /// <summary>The text, or the id of the player whose photo is shown.</summary>
        public string g_sText { get; init; } = "";

        /// <summary>The number of a built-in avatar.</summary>
        public byte ImageIndex { get; init; }
    }

    public sealed record ButtonSetting(
        Atlas? g_atlas,
        UIButtonSpriteName g_spName,
        Action? g_ClickCallBack,
        Vector3 g_pos
    );
}
