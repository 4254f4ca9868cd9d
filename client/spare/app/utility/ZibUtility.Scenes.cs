using Engine;

namespace Utility;

public static partial class ZibUtility
{
    public static int GetNativeScreenWidthOfMobile() => Screen.PixelWidth;

    public static int GetNativeScreenHeightOfMobile() => Screen.PixelHeight;

    /// <summary>Shows one picture of an atlas on a widget for whole textures.</summary>
    public static void ConvertUISpriteToUITexture(Atlas? _uiAtlas, Picture _uiTexture, string _spriteName)
    {
        if (_uiAtlas == null)
            Log.Error("atlas is null");
        else if (_uiAtlas.Get(_spriteName) is { } sprite)
            (_uiTexture.Texture, _uiTexture.UvRect) = (sprite.Texture, sprite.Uv);
        else
            Log.Error("無法取得圖片_" + _spriteName);
    }

    /// <summary>The names from the root down to the object.</summary>
    public static string GetFullName(Node? obj) =>
        obj == null ? ""
        : obj.Parent == null ? obj.Name
        : $"{GetFullName(obj.Parent)} > {obj.Name}";
}
