using System.Runtime.CompilerServices;

/// <summary>The actions with which a quest starts, while they are at work.</summary>
public static class JXQuestScripts
{
    private static ConditionalWeakTable<ProtoQuest, JXActionSequence> _running = [];

    extension(ProtoQuest quest)
    {
        public JXActionSequence? onStartActionSequence
        {
            get => _running.TryGetValue(quest, out var sequence) ? sequence : null;
            set
            {
                if (value == null) _running.Remove(quest);
                else _running.AddOrUpdate(quest, value);
            }
        }

        /// <summary>Where the tutorial stands.</summary>
        public JXProtoAction? GetFirstActiveStartAction() =>
            quest.onStartActions == null
                ? null
                : quest.onStartActionSequence?.actions.FirstOrDefault(static action => action.HasStarted && !action.IsComplete())?.Data;

        /// <summary>All start actions wait to be done once more.</summary>
        public void RestartActions()
        {
            if (quest.onStartActions == null || quest.onStartActionSequence is not { } script) return;
            foreach (var action in script.actions) action.Restart();
        }
    }
}
