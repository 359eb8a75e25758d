/*
 * Offers two ways to choose one hero, both of which report the result through MadeSelections. One
 * has a button for each hero and a button to confirm, and removes the heroes who were not chosen;
 * the other waits for a stream to name an actor after it was activated. The choices go out through
 * plain subjects, so whoever wants one has to subscribe before it is made.
 */
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A choice that the child has made.</summary>
public interface ICharacterSelection;

public sealed class SingleCharacterSelection(IActor actor) : ICharacterSelection
{
    public IActor Actor => actor;
}

/// <summary>Lets the child choose somebody.</summary>
public interface ICharacterSelector<T> where T : ICharacterSelection
{
    Observable<T> MadeSelections { get; }
}

/// <summary>A button for each hero.</summary>
[Authored]
public sealed class CharacterButtonMapping
{
    public MonoActor? actor;
    public Button? button;

    /// <summary>
    /// Built on the first read and then kept. The actor is looked up at the click, not when the
    /// stream is built.
    /// </summary>
    public Observable<MonoActor> ClickStream => field ??= button!.Clicked.Select(_ => actor!);
}

/// <summary>Lets the child choose among heroes that stand there, by buttons. Those who were not chosen go.</summary>
public sealed class UiSingleCharacterSelector : BusyActivity, ICharacterSelector<SingleCharacterSelection>
{
    [Required] public List<CharacterButtonMapping> characterButtonMappings = [];

    /// <summary>Comes with the first choice.</summary>
    [Required] public Button? confirmButton;

    private readonly Subject<SingleCharacterSelection> madeSelections = new();
    private MonoActor? chosen;

    public Observable<SingleCharacterSelection> MadeSelections => madeSelections;

    protected override void OnStart()
    {
        // The activity holds the heroes until Confirm, which frees the chosen one.
        characterButtonMappings.ForEach(mapping => TakeIn(mapping.actor!));
        confirmButton!.SceneObject.SetActive(false);
        Observable.Merge(characterButtonMappings.Select(static mapping => mapping.ClickStream)).Subscribe(actor =>
        {
            chosen = actor;
            confirmButton.SceneObject.SetActive(true);
        }).AddTo(this);
        // The chosen hero may have been destroyed since the click, and then confirming does
        // nothing.
        confirmButton.Clicked.Where(_ => chosen.Exists()).Subscribe(_ => Confirm()).AddTo(this);
    }

    private void Confirm()
    {
        foreach (CharacterButtonMapping other in characterButtonMappings.Where(mapping => mapping.actor != chosen && mapping.actor.Exists()))
        {
            other.actor!.DestroyIt();
        }

        characterButtonMappings.ForEach(static mapping => mapping.button!.SceneObject.SetActive(false));
        // Freed before the choice is announced, so that a listener can take the hero at once. The
        // check is there because somebody else may have him already.
        if (Has(chosen!))
        {
            Free(chosen!);
        }

        madeSelections.OnNext(new SingleCharacterSelection(chosen!));
    }
}

/// <summary>Takes the first hero that a stream names after it was asked to.</summary>
public sealed class ComposableSingleCharacterSelector : Component, ICharacterSelector<SingleCharacterSelection>
{
    [Required] public UnitScriptableStreamEvent? activationStreamEvent;
    [Required] public ActorScriptableStreamEvent? actorSelectedStreamEvent;

    private readonly Subject<SingleCharacterSelection> madeSelections = new();

    public Observable<SingleCharacterSelection> MadeSelections => madeSelections;

    protected override void OnStart() => activationStreamEvent!.GetObservable()
        .Select(_ => actorSelectedStreamEvent!.GetObservable().Take(1)).Switch()
        .Subscribe(actor => madeSelections.OnNext(new SingleCharacterSelection(actor)))
        .AddTo(this);
}
