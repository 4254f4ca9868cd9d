/*
 * Matches finished downloads to help pages: each request files its page under the mission key, and
 * success and failure both end in Answer, which takes the entry out and calls the single callback.
 */
using Engine;

/// <summary>Fetches the pictures of help pages.</summary>
public sealed class GameHelpTextureLoader
{
    private readonly Dictionary<int, int> m_iDicIndex = [];
    private DSendTextureDelegate? m_onSendTextureDelegate;

    /// <param name="picture">None when it could not be fetched.</param>
    public delegate void DSendTextureDelegate(Texture? picture, int page);

    public void setSendTextureCallBack(DSendTextureDelegate? callback) => m_onSendTextureDelegate = callback;

    public void downloadGameHelpTexture(string name, int page)
    {
        var mission = new TextureParameter(TextureLoadCallBack, name, PathMgr.EUseType.GAME_HELP)
        {
            ErrorCallBack = error => Answer(null, error.iErrorMissionKey),
        };
        var key = Public.AssetMgr.Instance.LoadFile(mission);
        m_iDicIndex[key] = page;
        // The page is stored before this check because Answer looks it up to report the failure.
        if (key < 0)
            Answer(null, key);
    }

    public void TextureLoadCallBack(Texture picture, int completeKey) => Answer(picture, completeKey);

    private void Answer(Texture? picture, int key)
    {
        // A picture without an entry or a listener has no taker, so it is disposed here.
        if (m_iDicIndex.Remove(key, out var page) && m_onSendTextureDelegate is { } send)
            send(picture, page);
        else
            picture?.Dispose();
    }
}
