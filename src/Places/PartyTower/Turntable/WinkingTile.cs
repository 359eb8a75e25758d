/*
 * Gives a floor tile a face, a touch box and the behaviour that goes with them. AddTo makes the
 * eyes and the box before it adds the component, because OnStart looks up both.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A tile of the dance floor that is awake. It winks now and then, and sings its note when it is touched.</summary>
internal sealed class WinkingTile : Component
{
    private const float SecondsOfWink = 0.32f;

    public string soundGroup = "";

    private static readonly Model Eyes = new("Eyes of a tile", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        foreach (float side in (float[])[-1, 1])
        {
            make.Part(side < 0 ? "Left eye" : "Right eye", new Vector3(side * 0.24f, 0, 0.1f), eye =>
            {
                eye.Lying(Outlines.Ellipse(0.09f, 0.16f, 18), default, Bright.Ink);
                eye.Lying(Outlines.Circle(0.035f, 10), new Vector3(0.02f, 0.004f, 0.07f), Bright.White);
            });
        }

        make.Lying(Outlines.Pie(0.2f, 200, 340), new Vector3(0, 0, -0.08f), Bright.Ink);
    });

    private Transform eye = null!;

    public static void AddTo(SceneObject tile, string soundGroup)
    {
        Eyes.Make(tile.Transform, new Vector3(0, 0.012f, 0));
        tile.AddTouchBox(default, new Vector3(TurntableSet.TileSize, 0.1f, TurntableSet.TileSize));
        // The sound is set while the component is being added, so each tile carries its own.
        tile.Add<WinkingTile>(it => it.soundGroup = soundGroup);
    }

    protected override void OnStart()
    {
        // The name must match the one given to the part in Eyes.
        eye = SceneObject.Find("Right eye")!.Transform;
        Every.FewSeconds(4, 19).Subscribe(_ => Wink()).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Wink();
            Transform.PlaySound(soundGroup);
            // Finishes a hop still under way, so that quick taps don't add up and carry the tile
            // off its place.
            Transform.CompleteTweens();
            Transform.PunchPosition(new Vector3(0, 0.28f, 0), 0.45f, vibrato: 3);
        }).AddTo(this);
    }

    private void Wink()
    {
        // The eye lies flat, so its height runs along Z: 1 - 0.95 leaves a slit, while X widens a
        // little.
        eye.PunchScale(new Vector3(0.3f, 0, -0.95f), SecondsOfWink, vibrato: 1, elasticity: 0);
    }
}
