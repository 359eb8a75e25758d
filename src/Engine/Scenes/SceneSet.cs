using R3;

namespace Engine;

/// <summary>The scenes that exist, the one that plays, and the way from one to the next.</summary>
public sealed class SceneSet
{
    /// <summary>Of a frame. Somebody waits, but what he looks at meanwhile has to move on.</summary>
    private static readonly TimeSpan ShareOfWanted = TimeSpan.FromMilliseconds(60);

    /// <summary>Of a frame. Nobody waits yet, so what he looks at has to stay smooth.</summary>
    private static readonly TimeSpan ShareOfExpected = TimeSpan.FromMilliseconds(6);

    /// <summary>Of a frame. Nothing moves for a moment, but time must not stand still.</summary>
    private static readonly TimeSpan ShareWhileCovered = TimeSpan.FromMilliseconds(30);

    /// <summary>Before that no curtain is open by so much that somebody could look through.</summary>
    private const int FramesBehindCurtain = 18;

    private readonly Stage stage;
    private readonly Dictionary<string, SceneDefinition> definitions = [];
    private readonly Subject<string> built = new();
    private readonly Subject<Scene> loaded = new();
    private readonly Subject<string> unloaded = new();
    private readonly Subject<Unit> refurnished = new();
    private readonly Subject<(Scene? Old, Scene New)> activeChanged = new();
    private SceneLoad? running;

    /// <summary>Is built already, though nobody has asked for it yet.</summary>
    private SceneLoad? expected;
    private Task preparation = Task.CompletedTask;
    private long hiddenUntil;

    internal SceneSet(Stage stage)
    {
        this.stage = stage;
        Persistent = new Scene(stage, "Persistent", -1, stage.Container);
        stage.Container.Bind(Persistent);
        Persistent.Begin();
        stage.On(FramePhase.Device, Advance);
    }

    /// <summary>For objects that outlast scene changes.</summary>
    public Scene Persistent { get; }

    public Scene Active { get => field ?? Persistent; private set; }

    /// <summary>Emits the name of a scene that is built. It may still have to wait for its turn.</summary>
    public Observable<string> Built => built;

    /// <summary>Emits the new scene when its objects are awake and before they start.</summary>
    public Observable<Scene> Loaded => loaded;

    /// <summary>Emits the name of a scene whose objects have gone.</summary>
    public Observable<string> Unloaded => unloaded;

    /// <summary>Emits when the scene that plays has changed as much as if it were another one, behind a curtain.</summary>
    public Observable<Unit> Refurnished => refurnished;

    public Observable<(Scene? Old, Scene New)> ActiveChanged => activeChanged;

    /// <summary>The active scene will soon be over.</summary>
    public bool IsLeaving => expected != null || running is { IsDone: false };

    /// <summary>Is built, and sleeps until the active one is over.</summary>
    public Scene? Coming => expected?.Waiting ?? running?.Waiting;

    /// <summary>The next frame begins with another scene: one that is built, or the one that stands before it for a moment.</summary>
    public bool IsChangeDue => running is { IsDone: false, MayActivate: true } && (running.IsReady || expected is { IsReady: true });

    /// <summary>
    /// Builds a scene in a single frame, however long that takes, and not before it is asked for. For rehearsals, which have to run alike
    /// on every machine.
    /// </summary>
    public bool LoadsInOneFrame { get; set; }

    /// <summary>
    /// For frames that share a picture with the one before. Nobody works at a wanted scene in them: each would take its share of time, and the
    /// picture would stand still for so much longer.
    /// </summary>
    public bool IsCatchingUp { get; set; }

    /// <summary>
    /// To be set when a closed curtain is all there is to see: then there is more time for the scene that is expected. It ends with the active one.
    /// </summary>
    public bool IsCovered { get; set; }

    /// <summary>Closed curtains are all there is to see: those of the scene that ends, or those out of which the next one comes.</summary>
    public bool IsBehindCurtain => IsCovered || stage.Clock.Frame < hiddenUntil;

    /// <summary>The names of all scenes that can be loaded.</summary>
    public IReadOnlyCollection<string> Names => definitions.Keys;

    /// <summary>For whoever has closed the curtain: now there is time to tidy.</summary>
    public void TellRefurnished() => refurnished.OnNext(Unit.Default);

    public void Define(SceneDefinition definition) => definitions[definition.Name] = definition;

    public bool IsDefined(string name) => definitions.ContainsKey(name);

    /// <summary>
    /// Begins to build a scene that will soon be asked for, while the active one plays on. Whoever loads another one instead gives it up.
    /// </summary>
    /// <param name="preparation">Makes it quick to build: nobody begins before that is over, unless the scene is asked for.</param>
    public void Expect(string name, Task? preparation = null)
    {
        bool isUnderWay = expected?.SceneName == name || running is { IsDone: false } same && same.SceneName == name;
        if (!isUnderWay && definitions.TryGetValue(name, out SceneDefinition? definition))
        {
            expected?.GiveUp();
            expected = Begin(definition);
            this.preparation = preparation ?? Task.CompletedTask;
        }
    }

    /// <summary>
    /// Starts to load a scene in place of the active one, over as many frames as it takes. A running load is given up;
    /// one of the same scene goes on, so that a scene can be got ready before it is needed.
    /// </summary>
    /// <param name="onwards">For a scene that only stands between two others: the second one, which is expected already.</param>
    public SceneLoad Load(string name, bool activate = true, string? onwards = null)
    {
        if (running is { IsDone: false } same && same.SceneName == name)
        {
            same.MayActivate |= activate;
            return same;
        }

        running?.GiveUp();
        running = Take(name);
        running.MayActivate = activate;
        if (expected?.SceneName != onwards)
        {
            expected?.GiveUp();
            expected = null;
        }

        return running;
    }

    /// <summary>Loads and starts a scene inside this call: for tests and tools.</summary>
    public Scene Open(SceneDefinition definition)
    {
        Define(definition);
        return Open(definition.Name);
    }

    /// <inheritdoc cref="Open(SceneDefinition)"/>
    public Scene Open(string name)
    {
        stage.MakeCurrent();
        Load(name).Advance(shift: null);
        return Active;
    }

    /// <summary>Adds objects that outlast scenes, with all phases of a scene start.</summary>
    public void Populate(Action<Scene> build)
    {
        stage.MakeCurrent();
        var nursery = new Scene(stage, Persistent.Name, Persistent.Index, stage.Container);
        build(nursery);
        nursery.Begin();
        while (nursery.RootTransforms.Count > 0)
        {
            Persistent.Add(nursery.RootTransforms[0].SceneObject);
        }
    }

    internal void CloseAll()
    {
        running?.GiveUp();
        expected?.GiveUp();
        if (Active != Persistent)
        {
            Active.End();
        }

        Persistent.End();
    }

    private void Advance()
    {
        if (!IsCatchingUp)
        {
            running?.Advance(LoadsInOneFrame ? null : ShareOfWanted);
        }

        if (!LoadsInOneFrame && preparation.IsCompleted)
        {
            expected?.Advance(IsCovered && !IsCatchingUp ? ShareWhileCovered : ShareOfExpected);
        }
    }

    /// <summary>The expected scene, as far as it stands, or a new one.</summary>
    private SceneLoad Take(string name)
    {
        if (expected is { } ready && ready.SceneName == name)
        {
            expected = null;
            return ready;
        }

        return definitions.TryGetValue(name, out SceneDefinition? definition)
            ? Begin(definition)
            : SceneLoad.Failed(new KeyNotFoundException($"There is no scene '{name}'."));
    }

    private SceneLoad Begin(SceneDefinition definition)
    {
        var scene = new Scene(stage, definition.Name, definition.Index, new Container(stage.Container, definition.Name));
        scene.Container.Bind(scene);
        return new SceneLoad(scene, new SceneBuilder(scene, definition.Build), built.OnNext, Switch) { MayActivate = false };
    }

    private void Switch(Scene next)
    {
        Scene? old = Active == Persistent ? null : Active;
        if (old != null)
        {
            old.End();
            unloaded.OnNext(old.Name);
        }

        Active = next;
        hiddenUntil = IsBehindCurtain ? stage.Clock.Frame + FramesBehindCurtain : 0;
        IsCovered = false;
        next.Begin();
        activeChanged.OnNext((old, next));
        loaded.OnNext(next);
    }
}
