using Engine;

/// <summary>Lets an event in one animation set a trigger of another animator.</summary>
public class CallAniTrigger : Component
{
    public Animator 需要呼叫的動畫Trigger本身 = null!;
    public string 動畫Trigger名稱 = "";

    public void 呼叫動畫Trigger() => 需要呼叫的動畫Trigger本身.SetTrigger(動畫Trigger名稱);
}
