using Bravonauts.Sounds;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Makes a player of a hero: the hero's own disc drops onto the ice, and the hero jumps onto it.</summary>
public sealed class EnterHockeyActivity : HockeyActivity
{
    private const float DropHeight = 15;
    private const float SecondsOfDrop = 0.5f;

    /// <summary>Discs drop somewhere in it.</summary>
    [Required] public Collider? playArea;
    [Required] public HockeyPlayerPuckProvider? puckProvider;
    public Trait? hockeyTrait = HockeyTraits.TakesPlayers;
    public string dropSoundGroup = "sfx_Zbv_bws_hockey_player_puck_appear";

    private readonly Subject<(IActor Actor, ISnapPeg Peg)> onPlayerAdded = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Those who stand on their discs.</summary>
    public Observable<(IActor Actor, ISnapPeg Peg)> OnPlayerAdded => onPlayerAdded;

    protected override Trait? Takers => hockeyTrait;

    public void AddPlayer(IActor actor)
    {
        if (puckProvider!.GetPuck(actor) is not { } own || Borrow(actor) is not { } stay)
        {
            return;
        }

        (IcePhysicsBody puck, ISnapPeg peg) = own;
        stay.Undo(() =>
        {
            // Who is taken away half-way needs no disc any more.
            if (!puck.ConstrainedToBounds)
            {
                puck.Park(HockeyGame.Waiting);
            }
        });
        Vector3 place = puck.GetConstrainedPosition(Rng.InBounds(playArea!.Bounds));
        puck.SetPosition(place + new Vector3(0, DropHeight, 0));
        puck.Transform.MoveTo(place, SecondsOfDrop).Ease(Ease.Linear).ToObservable().Subscribe(_ =>
        {
            audioService.PlaySoundGroup(dropSoundGroup, place);
            Jump(stay, peg.ApproachPosition(), () =>
            {
                puck.PutIntoPlay();
                onPlayerAdded.OnNext((actor, peg));
            });
        }).AddTo(stay);
    }

    protected override void OnStart()
    {
        foreach ((IcePhysicsBody puck, _) in puckProvider!.GetAllPucks())
        {
            puck.Park(HockeyGame.Waiting);
        }
    }
}
