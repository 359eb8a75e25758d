using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>Every touch is heard at once: everybody's in the cast, and those on further things such as the floor.</summary>
public sealed class TouchSounds : Component
{
    public string soundGroup = "sfx_tap";
    public List<SceneObject> things = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
            .Subscribe(pair => Watch(pair.Component!, ((Component)pair.Actor).Transform)).AddTo(this);
        things.ForEach(thing => Watch(thing.Get<ITouchInputComponent>()!, thing.Transform));
    }

    private void Watch(ITouchInputComponent touch, Transform place) =>
        touch.OnPointerDown.Subscribe(_ => place.PlaySound(soundGroup)).AddTo(place);
}
