/*
 * Shows after a won level how many sweets it brought. Register adds the template; Initialize
 * closes the card at once unless the context is a candy stall with a cached win above zero.
 */
using static Stage.Ui;

/// <summary>After a win: so many sweets drop into the jar.</summary>
[TemplateBook]
public sealed class CandyShopWinCard : EventPostLevelWinWidget
{
    public static void Register() => Templates.Add("UITemplateFolder/CandyShopWinCard", static root => Column(0).Add<CandyShopWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not CandyShopContext { CandyWonCached: > 0 } stall)
        {
            Close();
            return;
        }

        Build();
        Put("stall-sweets", Figure(More(stall.CandyWonCached)));
        JXEngineNotifications.RaiseAudio("SweetsArrived");
    }
}
