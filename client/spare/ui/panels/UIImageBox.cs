using Engine;

namespace Public;

/// <summary>Shows a picture to save or to share, and closes by itself when its countdown is over.</summary>
public class UIImageBox : Component
{
    public Label title = null!;
    public Button btnSave = null!;
    public Button btnShare = null!;
    public Button btnCancel = null!;
    public Picture image = null!;
    public Label? lblCancel;

    private int countDown = -1;
    private string strCancel = "";

    public void onClickCancel()
    {
        CancelLater(doCountDown);
        Node.Active = false;
        btnSave.Click.Clear();
        btnShare.Click.Clear();
        if (lblCancel != null && strCancel.Length > 0)
            lblCancel.Text = strCancel;
        strCancel = "";
        image.Texture = null;
    }

    /// <summary>Counts beside the caption of the cancel button.</summary>
    public void setCountDown(int seconds)
    {
        countDown = seconds;
        lblCancel ??= btnCancel.Node.GetBelow<Label>(inactiveToo: true).FirstOrDefault();
        if (lblCancel == null)
            return;
        // a count that is set anew must not take the old one's number for the caption
        if (strCancel.Length == 0)
            strCancel = lblCancel.Text;
        CancelLater(doCountDown);
        Later(0, doCountDown, 1);
    }

    protected override void OnCreated() => btnCancel.Click.Add(onClickCancel);

    private void doCountDown()
    {
        if (countDown < 0)
            onClickCancel();
        else
            lblCancel!.Text = $"{strCancel}({countDown--})";
    }
}
