/// <summary>Leads back to where one came from, and says so.</summary>
public class TellmarUIBackButton : TellmarUIButton
{
    public override void OnPress(bool isDown)
    {
        if (isDown) UIGameNotifications.RaiseUIBackButtonPress();
        base.OnPress(isDown);
    }
}
