using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Menus;
using Bravonauts.Navigation;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Kits;

/// <summary>
/// What every play-set has behind the scenes. The object it answers carries the idle activity and takes the set's own activities too.
/// </summary>
public static class PlaySetServices
{
    /// <summary>How deep things hang that a finger has lifted.</summary>
    public const float DragPlane = -2.2f;

    /// <param name="dragPlane">For a place in which one plays farther behind than usual.</param>
    /// <param name="changingDragPlane">A component of a place in which that isn't always the same.</param>
    public static SceneObject AddTo(Scene scene, float dragPlane = DragPlane, IDragZPlaneProvider? changingDragPlane = null)
    {
        scene.Container.BindDragDepth(dragPlane, changingDragPlane);
        SceneObject services = scene.Create("Services");
        services.Add<AudioService>();
        services.Add<MusicToggleSettings>();
        services.Add<SoundMapPlayerInstaller>();
        services.Add<SceneEventsController>();
        services.Add<StreamsManager>();
        services.Add<TraitRepository>();
        services.Add<ActorActivityTracker>();
        services.Add<PersistentBehavioursService>();
        services.Add<MonoSnapPegService>();
        services.Add<ActivityBehaviourHelper>();
        services.Add<MonoAreaService>();
        services.Add<NavDataProviderService>();
        services.Add<IdleActivity>(idle =>
        {
            (idle.boredDelay.value, idle.boredDelay.plus) = (6, 6);
            idle.allowNonEphemeralSuggestions = true;
        });
        services.Add<RandomActivityOffering>(offers => (offers.checkClock.value, offers.checkClock.plus) = (4, 6));
        services.Add<MonoCastingService>(casting =>
        {
            casting.baseActivityObject = services;
            casting.behaviourDashboard = services.Add<Dashboard>(Abilities.Author);
        });
        AddProps(services, dragPlane);
        return services;
    }

    /// <summary>Who is left alone may go there by himself, if it is in the picture. It carries an <see cref="IOfferableActivity"/>.</summary>
    public static void OfferToBored(this SceneObject activity) => activity.Add<OfferedToBored>();

    private static void AddProps(SceneObject services, float dragPlane)
    {
        IdlePropOwner idle = services.Add<IdlePropOwner>();
        services.Add<DragPropOwner>(owner => owner.zDragPlane = dragPlane);
        NullPropOwner none = services.Add<NullPropOwner>();
        services.Add<MonoPropService>(props => (props.basePropOwner, props.nullPropOwner) = (idle, none));
    }
}
