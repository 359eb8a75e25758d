using Quillory.Messaging;

/// <summary>Lets a developer's tool watch all channels.</summary>
public static class MessagingExplorerHelper
{
    /// <summary>Hears of each listener that was called, and of nothing whenever one has come or gone.</summary>
    public static Action<Action<SimpleEvent?>?>? m_ActionCaller
    {
        get => Stage.Current.Get<Watcher>().Hook;
        set => Stage.Current.Get<Watcher>().Hook = value;
    }

    private sealed class Watcher : StageSystem
    {
        public Action<Action<SimpleEvent?>?>? Hook { get; set; }
    }
}
