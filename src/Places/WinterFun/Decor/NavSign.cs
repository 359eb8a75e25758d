/*
 * Sends the heroes to a floor mark when the sign is tapped, and lets the board swing. OnWake
 * connects HandlePointerTap to the InputHandler, which must be there by then, and keeps the
 * board's resting rotation for the swing.
 */
using quillory.prototyping_V2;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <summary>A signpost: a tap calls the heroes to the place that it shows.</summary>
internal sealed class NavSign : Component
{
    private const float Circle = 1.5f;
    private const float SecondsOfWobble = 0.8f;
    private const float MostWobble = -13;

    public List<Character> heroCharacters = [];
    [Required] public Transform? targetFloorMark;
    public Curve wobbleCurve = Curve.Through((0, 0), (0.15f, 1), (0.4f, -0.7f), (0.65f, 0.4f), (0.85f, -0.15f), (1, 0));
    [Required] public Transform? signWobbleTransform;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Quaternion baseLocalRotation;

    public InputHandler InputHandler { get; private set; } = null!;

    public void HandlePointerTap(PointerData eventData)
    {
        for (int i = 0; i < heroCharacters.Count; i++)
        {
            Character hero = heroCharacters[i];
            // A hero who is held or in the air is passed over, and the others still go.
            if (!hero.IsDragged && !hero.IsInAir)
            {
                // Places stand 120 degrees apart, 1.5 from the mark. The angle hangs on the index
                // in the list, so a hero keeps his place when another is passed over; a fourth
                // would share the first one's.
                Vector3 beside = Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, i * 120)) * Circle;
                hero.GoToDestination(targetFloorMark!.Position + beside, () =>
                {
                    hero.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                    hero.TurnTo(mainCam.Transform.Position);
                });
            }
        }

        // Each step is reckoned from the resting rotation, not from the last step, so repeated
        // taps don't add up. A curve value of 1 gives -13 degrees, -0.7 gives 9.1.
        StartRoutine(Utils.DoActionForDuration(
            SecondsOfWobble,
            share => signWobbleTransform!.LocalRotation =
                baseLocalRotation * Rotations.About(Vector3.UnitZ, MostWobble * wobbleCurve.Evaluate(share)),
            () => signWobbleTransform!.LocalRotation = baseLocalRotation));
    }

    protected override void OnWake()
    {
        InputHandler = Get<InputHandler>()!;
        InputHandler.onPointerClick.Listen(HandlePointerTap);
        baseLocalRotation = signWobbleTransform!.LocalRotation;
    }
}
