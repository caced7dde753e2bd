using static Stage.Ui;

/// <summary>A squad's leader changes how it looks, what it says of itself, and who may join.</summary>
public sealed class SquadEditDialog() : SquadSheet("edit_squad_ui"), IFollows
{
    private readonly SquadForm _form = SquadForm.Of(SquadsManager.Instance.OrNull()?.GuildBlob);
    private readonly long? _squad = SquadsManager.Instance.OrNull()?.PlayerGuildId;
    private Button _save = null!;

    /// <summary>Who isn't in it any more changes nothing there.</summary>
    public object? Facts => SquadsManager.Instance.OrNull()?.PlayerGuildId == _squad ? true : null;

    public Element Layout() => Dialog("teal", Say("Squads_Edit"), Column(
        18,
        Space(0, 12), _form.Layout(false),
        Button("green", Say("Squads_Save"), 240, 72).Named("Save").OnEnter().OnClick(UpdateSquad).With<Button>(button => _save = button)), 1000)
        .CanClose();

    private void UpdateSquad()
    {
        _form.Read();
        if (!SquadsManager.OnlineCheck() || SquadsManager.Instance.OrNull() is not { } squads) return;
        _save.IsUsable = false;
        LoadingSpinner.Show();
        var before = SquadForm.Of(squads.GuildBlob);
        if (before.About != _form.About) SquadsManager.TrackCounter("edit_squad_ui", "edit_description");
        if (before.Badge != _form.Badge) SquadsManager.TrackCounter("edit_squad_ui", "edit_badge");
        if (before.RequiredLevel != _form.RequiredLevel) SquadsManager.TrackCounter("edit_squad_ui", "edit_level");
        squads.UpdateGuild(_form.About, _form.Badge, _form.RequiredLevel, answer =>
        {
            LoadingSpinner.Hide();
            if (!this.Exists()) return;
            _save.IsUsable = true;
            if (answer is { IsSuccessful: true }) squads.ShowOwnSquad();
            else SquadForm.ShowError(answer?.ErrorInfo);
        });
    }
}
