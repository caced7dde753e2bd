/// <summary>The heading of a section, which can be folded.</summary>
public class TabbedSocialLabelCell : TabbedHudBaseCell
{
    public SceneObject? ExpandButton;
    public SceneObject? ContractButton;

    private SocialPanelController? _myPanelController;
    private TabbedSocialSectionInfo? _socialLabelInfo;

    public void Setup(SocialPanelController controller, TabbedSocialSectionInfo info)
    {
        (_myPanelController, _socialLabelInfo) = (controller, info);
        UpdateExpandContractButtons();
    }

    public void UpdateExpandContractButtons()
    {
        if (_socialLabelInfo is not { } info) return;
        if (ExpandButton.Exists()) ExpandButton.IsActive = info is { numItems: > 0, isExpandState: false };
        if (ContractButton.Exists()) ContractButton.IsActive = info is { numItems: > 0, isExpandState: true };
    }

    public void OnClickExpandButton() => SetExpandState(true);

    public void OnClickContractButton() => SetExpandState(false);

    protected override void OnEnabled() => UpdateExpandContractButtons();

    private void SetExpandState(bool isExpanded)
    {
        if (_myPanelController.Exists()) _myPanelController.SetExpandState(_socialLabelInfo!, isExpanded);
        UpdateExpandContractButtons();
    }
}
