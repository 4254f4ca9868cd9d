using System.Numerics;
using Engine;

/// <summary>
/// Turns pages: a drag that went far enough changes the page, a shorter one glides back. Its buttons wrap around at the
/// ends.
/// </summary>
public class AutoOnCenter : Component
{
    public ScrollView m_ScrollRect = null!;

    /// <summary>Holds the pages; its cell width is the distance between them.</summary>
    public Grid m_GridLayoutGroup = null!;

    /// <summary>How far the content must be dragged for the page to change.</summary>
    public float switchValue = 200;

    /// <summary>Speed of the glide.</summary>
    public float ComputeValue = 1;

    /// <summary>Told the page that becomes the current one.</summary>
    public Action<Node>? CenterOnChild;

    private readonly List<float> CenterPosOfChilds = [];
    private Vector2 m_StartPosition;
    private Vector2 TargetPos;
    private bool CanOnCenter;

    public int CurrentIndex { get; private set; }

    public Node ChildObj => m_GridLayoutGroup.Node.Children[CurrentIndex];

    public Vector2 ContentPosition
    {
        get => new(m_ScrollRect.Node.LocalPosition.X, m_ScrollRect.Node.LocalPosition.Y);
        private set => m_ScrollRect.MoveRelative(value - ContentPosition);
    }

    public void ChangeToNext() => Step(1);

    public void ChangeToPrevious() => Step(-1);

    public void MoveTo(int index)
    {
        if (index < 0 || index >= CenterPosOfChilds.Count)
        {
            Log.Error($"超出索引範圍_index_{index}");
            return;
        }
        CurrentIndex = index;
        GlideToCurrent();
    }

    /// <summary>Shows a page at once.</summary>
    public void SetCurrent(int index)
    {
        MoveTo(index);
        if (CenterPosOfChilds.Count > 0)
            ContentPosition = TargetPos;
    }

    /// <summary>The player takes hold of the content: it stops under the finger.</summary>
    public virtual void OnBeginDrag() => CanOnCenter = false;

    public virtual void OnEndDrag()
    {
        if (CenterPosOfChilds.Count == 0)
            return;
        var dragged = ContentPosition.X - CenterPosOfChilds[CurrentIndex];
        if (MathF.Abs(dragged) < switchValue)
        {
            Log.Info("不切換");
            GlideToCurrent();
            return;
        }
        Log.Info($"舊index_{CurrentIndex}");
        Step(dragged > 0 ? -1 : 1);
        Log.Info($"新index_{CurrentIndex}");
    }

    protected override void OnCreated()
    {
        // the pager alone says where the content comes to rest; a notch of the wheel is a page
        (m_ScrollRect.DragEffect, m_ScrollRect.RestrictWithinPanel) = (DragEffect.None, false);
        m_ScrollRect.WheelFactor = 1;
        m_ScrollRect.DragStarted.Add(OnBeginDrag);
        m_ScrollRect.DragFinished.Add(OnEndDrag);
        m_ScrollRect.StoppedMoving.Add(OnStopped);
        m_StartPosition = ContentPosition;
        for (var i = 0; i < m_GridLayoutGroup.Node.Children.Count; i++)
            CenterPosOfChilds.Add(m_StartPosition.X - m_GridLayoutGroup.CellWidth * i);
        MoveTo(0);
    }

    protected override void OnUpdate()
    {
        if (!CanOnCenter)
            return;
        ContentPosition = Vector2.Lerp(ContentPosition, TargetPos, Maths.Clamp01(ComputeValue * Time.Delta));
        if (MathF.Abs(ContentPosition.X - TargetPos.X) < 0.01f)
            CanOnCenter = false;
    }

    /// <summary>The wheel has left the content anywhere.</summary>
    private void OnStopped()
    {
        if (!CanOnCenter)
            OnEndDrag();
    }

    private void Step(int by)
    {
        var pages = CenterPosOfChilds.Count;
        if (pages > 0)
            MoveTo((CurrentIndex + by + pages) % pages);
    }

    private void GlideToCurrent()
    {
        CanOnCenter = true;
        TargetPos = new(CenterPosOfChilds[CurrentIndex], m_StartPosition.Y);
        CenterOnChild?.Invoke(ChildObj);
    }
}
