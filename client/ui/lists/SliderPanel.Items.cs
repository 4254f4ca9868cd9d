/*
 * Keeps the list's columns and item size, and derives from them how many objects a page takes. A
 * size of 0 is measured from a copy of the template when it is next read. The page count is cached
 * until the height or the columns change. Setting a template stores the new size first, then
 * rebuilds the objects and lays the list out again.
 */
using Engine;

/// <summary>The list's columns, and the size of its items: set from outside, or that of the template's widget.</summary>
public partial class SliderPanel
{
    private int m_iColumn = 1;
    private int m_iItemWidth;
    private int m_iItemHeight;
    /// <summary>
    /// 0 means not worked out yet; code that changes the height or the columns has to put it back
    /// to 0.
    /// </summary>
    private int m_iItemPerPage;
    private Node? sample;

    public int _iColumn
    {
        set
        {
            // Several columns need a width to be spread by, and the field is checked as it stands,
            // without measuring the template. A single column has an offset of 0, so its width
            // doesn't matter.
            if (value < 1)
                Log.Error($"{Place}設定行數失敗：必須在1以上");
            else if (value > 1 && m_iItemWidth == 0)
                Log.Error($"{Place}設定行數失敗：尚未取得物件寬度，無法設定兩行以上，請先設定寬度或改用單一樣板設定");
            else
                (m_iColumn, m_iItemPerPage) = (value, 0);
        }
    }

    /// <summary>0 takes the size from the template.</summary>
    public int _iItemWidth
    {
        get
        {
            if (m_iItemWidth == 0)
                TakeSizeOfTemplate();
            return m_iItemWidth;
        }
        set
        {
            if (value < 1)
                Log.Error($"{Place}設定寬度失敗：必須在1以上");
            else
                m_iItemWidth = value;
        }
    }

    public int _iItemHeight
    {
        get
        {
            if (m_iItemHeight == 0)
                TakeSizeOfTemplate();
            return m_iItemHeight;
        }
        set
        {
            if (value < 1)
                Log.Error($"{Place}設定高度失敗：必須在1以上");
            else
                (m_iItemHeight, m_iItemPerPage) = (value, 0);
        }
    }

    public int _iItemPerPage => ItemPerPage + m_iExtraItemPerPageCount;

    private int ItemPerPage
    {
        get
        {
            // The extra row covers a list stopped between rows: a panel of 500 with items of 120
            // gives 5 + 1 = 6 rows, or 12 objects in two columns. The floor of 1 avoids dividing
            // by 0 when no height could be measured.
            if (m_iItemPerPage == 0)
                m_iItemPerPage = m_iColumn * ((int)MathF.Ceiling(m_Panel.Height / Math.Max(1, _iItemHeight)) + 1);
            return m_iItemPerPage;
        }
    }

    private string Place => $"【{Node.Path}/】";

    /// <summary>Sets the template, whose widget gives the size; a count of -1 keeps the items.</summary>
    public void SetItemTemplate(Template template, int iItemCount)
    {
        SetTemplate(template);
        TakeSizeOfTemplate();
        Refill(iItemCount);
    }

    public void SetItemTemplate(Template template, int iHeight, int iItemCount)
    {
        SetTemplate(template);
        if (iHeight < 1)
        {
            Log.Warn($"{Place}設定物件大小失敗：高度不能小於1");
            return;
        }
        (m_iColumn, _iItemHeight) = (1, iHeight);
        Refill(iItemCount);
    }

    public void SetItemTemplate(Template template, int iWidth, int iHeight, int iColumn, int iItemCount)
    {
        SetTemplate(template);
        if (iHeight < 1)
            Log.Warn($"{Place}設定物件大小失敗：高度不能小於1");
        else if (iWidth < 1 && iColumn >= 2)
            Log.Warn($"{Place}設定物件大小失敗：{iColumn}行情況下，寬度不能小於1");
        else if (iColumn < 1)
            Log.Warn($"{Place}設定行數失敗：行數不能小於1");
        else
        {
            (m_iItemWidth, m_iItemHeight, m_iColumn, m_iItemPerPage) = (iWidth, iHeight, iColumn, 0);
            Refill(iItemCount);
        }
    }

    /// <summary>A copy that never comes to life: what can be read off the template.</summary>
    private Node Sample => sample ??= m_ItemTemplate.Create();

    private void SetTemplate(Template template) => (m_ItemTemplate, sample) = (template, null);

    private void TakeSizeOfTemplate()
    {
        if (Sample.Get<Widget>() is not { } widget)
        {
            Log.Error($"{Place}無法取得物件大小：物件上沒有Widget");
            return;
        }
        // With one column a width of 0 is accepted; with more, the width known so far is kept.
        if (m_iColumn < 2 || widget.Width > 0)
            m_iItemWidth = widget.Width;
        else
            Log.Warn($"{Place}取得物件大小：Widget的寬度小於1");
        if (widget.Height > 0)
            (m_iItemHeight, m_iItemPerPage) = (widget.Height, 0);
        else
            Log.Error($"{Place}取得物件大小失敗：Widget的高度小於1");
    }

    private void Refill(int iItemCount)
    {
        if (iItemCount < -1)
            Log.Warn($"{Place}設定物件數量失敗：數量不能為負值，程式自動修正為0");
        if (iItemCount != -1)
            count = Math.Max(0, iItemCount);
        // The objects must be remade first, because resizing goes on to paint the visible items
        // into them.
        Reset();
        ResizeContainer(true);
    }
}
