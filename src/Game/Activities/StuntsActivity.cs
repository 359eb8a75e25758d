using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets those of the source beside it do a stunt along a path when they are tapped.</summary>
public sealed class StuntsActivity : Activity
{
    public BehaviourDescriptor pathTweenToBehaviour = new();

    /// <summary>On as long as somebody is here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Who is here, and his last stunt.</summary>
    private readonly Dictionary<IActor, (Stay Stay, SerialDisposable Stunt)> stays = [];

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        IActorSource source = Get<IActorSource>()!;
        source.WhileGiven(this, actor => actor.Clicks().Subscribe(_ => Perform(actor)));
        source.LostActor.Subscribe(static actor => Log.Info($"Lost {actor} from stunt source")).AddTo(this);
    }

    /// <summary>Everybody's stunt is followed to its end, also when somebody else is tapped meanwhile. Who is tapped himself begins anew.</summary>
    private void Perform(IActor actor)
    {
        if (!stays.TryGetValue(actor, out (Stay Stay, SerialDisposable Stunt) guest))
        {
            if (Borrow(actor, UrgencyLevel.High) is not { } stay)
            {
                return;
            }

            stays.Add(actor, guest = (stay, new SerialDisposable()));
            guest.Stunt.AddTo(stay);
            stay.Undo(() => stays.Remove(actor));
            stay.Activate(simpleBehaviours);
        }

        if (pathTweenToBehaviour.Run<IEphemeralBehaviour<bool>>(actor).Behaviour is { } stunt)
        {
            guest.Stunt.Disposable = null;
            guest.Stunt.Disposable = stunt.Activate().Where(static isDone => isDone).Subscribe(_ => guest.Stay.Free());
        }
        else
        {
            guest.Stay.Free();
        }
    }
}
