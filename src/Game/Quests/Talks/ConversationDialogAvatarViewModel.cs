/// <summary>A place where somebody stands while neighbours talk. Who listens stands in the shade.</summary>
public sealed class ConversationDialogAvatarViewModel : Component
{
    private const float UsualHeight = 400;

    /// <summary>The lower edge of the screen hides that share of everybody: they stand near.</summary>
    private const float Hidden = .07f;

    private const float Below = 620;
    private const float WalkSeconds = .45f;

    private static readonly Color _shade = new(.769f, .737f, .878f);

    private ProtoConversationCharacter? _currentCharacter;
    private FigureWidget? _figure;
    private string? _specializedNameKey;

    public bool FacesLeft { get; set; }

    /// <summary>He speaks, or has spoken last.</summary>
    public bool HasFocus { get; private set; }

    /// <summary>Null when nobody stands here.</summary>
    public string? CurrentCharacter => _currentCharacter?.id;

    /// <summary>What he does now.</summary>
    public string State => _figure.OrNull()?.Puppet?.Move ?? "";

    public string CharacterName => (_specializedNameKey ?? _currentCharacter?.nameLocId) is { Length: > 0 } key ? QLoc.T("Dialogs", key) : "";

    /// <summary>What else one calls him; his real name, while he goes by another.</summary>
    public string OtherName =>
        (_specializedNameKey != null ? _currentCharacter?.nameLocId : _currentCharacter?.altLocId) is { Length: > 0 } key ? QLoc.T("Dialogs", key) : "";

    /// <summary>Who stands here stays.</summary>
    public void EnterStage(string? characterId, string? startingState, string? nameKey, bool withTransition)
    {
        if (_currentCharacter != null || JXProtoDatabase.GetDataByTypeAndId<ProtoConversationCharacter>(characterId) is not { } character) return;
        _currentCharacter = character;
        _specializedNameKey = string.IsNullOrEmpty(nameKey) ? null : nameKey; // it ends with the one who bears it
        _figure.OrNull()?.Object.Destroy();
        _figure = Object.AddChild(character.id!).Add<FigureWidget>(figure =>
        {
            (figure.Figure, figure.Pivot, figure.Height) = (character.template ?? "", Pivot.Bottom, UsualHeight * (character.scale > 0 ? character.scale : 1));
            if (figure.Puppet is { } puppet) puppet.FacesLeft = FacesLeft;
        });
        var place = new Vector3(character.xOffset * (FacesLeft ? -1 : 1), character.yOffset - Hidden * _figure.Height, 0);
        _figure.Object.Add<SpeaksInFront>();
        _figure.Object.LocalPosition = withTransition ? place - new Vector3(0, Below, 0) : place;
        if (withTransition) _figure.Object.MoveTo(place, WalkSeconds).With(Ease.OutBack);
        ChangeCharacterState(string.IsNullOrEmpty(startingState) ? "idle" : startingState);
        SetFocus(false);
    }

    /// <summary>
    /// The character's record says how he holds himself and what his face looks like. What it doesn't know is a move that all figures can, with the usual face.
    /// </summary>
    public void ChangeCharacterState(string? stateId)
    {
        if (_figure.OrNull()?.Puppet is not { } puppet || string.IsNullOrEmpty(stateId)) return;
        var state = _currentCharacter?.states?.FirstOrDefault(state => state.stateId == stateId);
        puppet.Wear("mouth", state?.headTrigger);
        puppet.Wear("eyes", state?.eyesTrigger);
        var move = state == null ? stateId : state.bodyTrigger ?? "";
        if (move != "" && puppet.Move != move) puppet.Play(move);
    }

    public void SetFocus(bool isSpeaking)
    {
        HasFocus = isSpeaking;
        if (_figure.OrNull()?.Puppet is not { } puppet) return;
        puppet.Tint = isSpeaking ? Color.White : _shade;
        if (!isSpeaking && puppet.Move == "talk") puppet.Play("idle");
    }

    /// <summary>Nobody has ever stood here.</summary>
    public void ResetAvatar()
    {
        (_currentCharacter, _specializedNameKey) = (null, null);
        _figure.OrNull()?.Object.Destroy();
        _figure = null;
    }

    public void LeaveStage()
    {
        _currentCharacter = null;
        _specializedNameKey = null;
        if (_figure.Exists()) _figure.Object.MoveTo(_figure.Object.LocalPosition - new Vector3(0, Below, 0), WalkSeconds).With(Ease.InBack);
    }
}
