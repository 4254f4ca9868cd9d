namespace Lobby.ScrollLogo;

/// <summary>Decides which of the logos that have dates are shown.</summary>
public sealed class RestrictDateHandler(RestrictDateHandler.DResultCallBack m_onResult)
{
    private readonly List<(int Index, DateTime Start, DateTime End)> m_listRestrictDateParam = [];

    public delegate void DResultCallBack(int index, bool isShown);

    /// <summary>A logo without dates is always shown, and needs no watching.</summary>
    public void registerRestrictDate(int index, DateTime start, DateTime end)
    {
        if (start != DateTime.MinValue || end != DateTime.MaxValue)
            m_listRestrictDateParam.Add((index, start, end));
    }

    public void updateLogoItem(DateTime now)
    {
        foreach (var (index, start, end) in m_listRestrictDateParam)
            m_onResult(index, start <= now && now < end);
    }
}
