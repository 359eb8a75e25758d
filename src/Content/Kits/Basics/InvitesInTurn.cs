using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.SceneServices;
using Bulka;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Shows the child something to play with, one thing in the picture after the other, each time that the scene is asked to.</summary>
public sealed class InvitesInTurn : Component
{
    [Required] public SceneEvent? invitation;
    [Required] public List<SceneObject> toys = [];

    /// <summary>Comes out of the toy.</summary>
    public SceneObject? effect;
    public string soundGroup = "sfx_Zbv_bulka_prompt";

    private int next;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Every now and then one of them calls.</summary>
    public static InvitesInTurn AddTo(Scene scene, params List<SceneObject> toys)
    {
        var invitation = new SceneEvent { Name = "Invitation to play" };
        SceneObject host = scene.Create("Invitation");
        host.Add<BandroomInvitationToPlay>(it => it.invitationToPlaySceneEvent = invitation);
        return host.Add<InvitesInTurn>(it => (it.invitation, it.toys, it.effect) = (invitation, toys, Particles.Sparkle));
    }

    protected override void OnStart() => sceneEvents.When(invitation).Where(_ => IsOn).Subscribe(_ => ShowNext()).AddTo(this);

    private void ShowNext()
    {
        for (int i = 0; i < toys.Count; i++)
        {
            Transform toy = toys[next++ % toys.Count].Transform;
            if (mainCamera.Sees(toy.Position))
            {
                Show(toy);
                return;
            }
        }
    }

    private void Show(Transform toy)
    {
        // Lands where it stood, also if it was on the move.
        toy.CompleteTweens();
        toy.Wobble();
        toy.PlaySound(soundGroup);
        effect?.Spawn(toy.Position + new Vector3(0, 1.2f, -0.5f), Quaternion.Identity);
    }
}
