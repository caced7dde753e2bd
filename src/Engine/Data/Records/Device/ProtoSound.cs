using MarzelMatch.Data;

/// <summary>A sound event: the clips it picks from, and how they are played.</summary>
[ProtoDerivedFromData(105)]
public class ProtoSound : ProtoData
{
    [Field(2), SoundListValidator] public string[]? soundFiles { get; set; }
    [Field(3)] public bool loop { get; set; }
    [Field(4)] public float volumeMin { get; set; }
    [Field(5)] public ProtoSoundGroup group { get; set; }
    [Field(7)] public int throwawayChance { get; set; }
    [Field(8)] public int priority { get; set; }
    [Field(9)] public string? MusicDuckingVolume { get; set; }
    [Field(10)] public string? FanfareDuckingVolume { get; set; }
    [Field(11)] public string? FXDuckingVolume { get; set; }
    [Field(12)] public float restoretime { get; set; }
    [Field(13)] public float restoreoffset { get; set; }
    [Field(14)] public bool overrideExisting { get; set; }
    [Field(15)] public float musicFadeoutTime { get; set; }
    [Field(16)] public bool is3D { get; set; }
    [Field(17)] public float minDistance { get; set; }
    [Field(18)] public float maxDistance { get; set; }
    [Field(19)] public int maxSimultaneousVoices { get; set; }
    [Field(20)] public bool killNewestIfMaxReached { get; set; }
    [Field(21)] public float pitchMin { get; set; }
    [Field(22)] public bool canOverlapOtherFanfares { get; set; }
    [Field(23)] public float volumeMax { get; set; }
    [Field(24)] public string? mixerChannel { get; set; }
    [Field(25)] public JXAssetManager.CachePolicy cachePolicy { get; set; }
    [Field(26)] public float pitchMax { get; set; }
}
