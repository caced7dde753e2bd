using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Keeps unsent calls among the preferences, where there are no files.</summary>
public sealed class PreferencesTrackStorage(PreferencesBase prefs, JsonTrackCallFactory trackCallFactory, string storagePrefix, BatcherSettings batcherSettings)
    : PreferencesJobStorage<TrackEventBase>(prefs, batcherSettings, storagePrefix + "PreferencesTrackStorage-", new TrackJobSerializer(trackCallFactory));
