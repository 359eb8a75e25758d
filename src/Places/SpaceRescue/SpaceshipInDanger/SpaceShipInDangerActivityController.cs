using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A little ship crosses a rain of asteroids, and the hero escorts it: each tap on him or on a rock is a blast. After a few rounds
/// that went well it is safe. Nobody can lose: a hit only costs time.
/// </summary>
internal sealed partial class SpaceShipInDangerActivityController : SpaceActivity
{
    private const int PoolSize = 10;
    private const float ShipDepth = 3;
    private const int AsteroidsOfFirstRound = 5;
    private const float SecondsOfNoise = 20;
    private const float CatchingUp = 3;

    /// <summary>The ship's way until the first asteroids.</summary>
    private const float FirstSpacing = 3;

    /// <summary>From the ship's middle.</summary>
    private const float Nose = 2.6f;

    /// <summary>From the ship to the middle of the picture.</summary>
    private const float LookAhead = 10;

    /// <summary>From the hero to it.</summary>
    private const float MostLookAhead = 8;

    /// <summary>From the hero to where he looks: the next asteroids come from there. A little towards the child, who sees his face.</summary>
    private static readonly Vector3 Lookout = new(6, 0, -2);

    private static readonly Quaternion Ahead = Rotations.FromEuler(0, 90, 0);

    [Required] public SpaceShip? spaceShip;

    /// <summary>Units a second.</summary>
    public float maxSpaceShipSpeed = 9;
    public float spaceShipAcceleration = 5;

    /// <summary>From one round to the next.</summary>
    public float asteroidSpacing = 20;

    /// <summary>Asteroids in a round, by how many went well. The last number only says that it is over.</summary>
    public int[] tierProgression = [3, 4, 5, 0];
    [Required] public Astronaut? maleAstronaut;
    [Required] public Astronaut? femaleAstronaut;
    [Required] public SnapPeg? snapPeg_FrontSeat;
    [Required] public SnapPeg? snapPeg_BackSeat;

    private readonly List<Asteroid> asteroidPool = [];
    private readonly HashSet<Asteroid> touching = [];
    private readonly HashSet<Asteroid> feared = [];

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private float defaultJetBootsMaxSpeed;
    private float currentSpaceShipSpeed;
    private Quaternion spaceShipBaseRotation = Ahead;
    private Astronaut? pilotAstronaut;
    private Astronaut passengerAstronaut = null!;
    private int asteroidPoolPointer;
    private int tier;
    private int hitsOfShip;
    private int hitsOfRound;
    private Routine? looking;
    private bool passageIsSafe;
    private bool isLurching;
    private float elapsedTime;

    /// <summary>The crossing goes on.</summary>
    public bool SpaceShipIsInDanger { get; private set; }

    public IReadOnlyList<Asteroid> Asteroids => asteroidPool;

    protected override object? Step => tier;

    private Transform Ship => spaceShip!.Transform;

    /// <summary>A bump may stop it; then he waits for it.</summary>
    private bool IsUnderWay => !isLurching || currentSpaceShipSpeed > 0.3f * maxSpaceShipSpeed;

    public override void HandleActivityEnter(Brickling character) =>
        KeepInPicture(Transform, FlightArea, FindMiddle);

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        Boots.SetMaxSpeed(defaultJetBootsMaxSpeed);
        Hero.LookAroundAgain();
        Transform.Fire("play_bg_music");
    }

    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");
        ShootNearest();
    }

    /// <summary>It goes along while it flies by itself.</summary>
    public override void Warp(Vector3 shift)
    {
        base.Warp(shift);
        if (Ship.Parent == null)
        {
            Ship.ShiftBy(shift);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        defaultJetBootsMaxSpeed = Boots.MaxSpeed;
        for (int i = 0; i < PoolSize; i++)
        {
            Asteroid asteroid = SpaceRocks.AddTo(SceneObject.Scene!, i);
            SpaceRocks.Wire(asteroid, () => AsteroidBlasted(asteroid));
            asteroidPool.Add(asteroid);
        }
    }

    protected override void OnEnable()
    {
        tier = 0;
        hitsOfShip = 0;
        hitsOfRound = 0;
        passageIsSafe = true;
        isLurching = false;
        elapsedTime = 0;
        currentSpaceShipSpeed = maxSpaceShipSpeed;
        ClearAsteroids();
        SwapSeats();
        Hero.StopAICorouines();
        Hero.ChangeCurrentActivity(this);
        StartRoutine(Cross());
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            SpaceShipIsInDanger = false;
            ClearAsteroids();
            Ship.SetParent(Transform);
            spaceShip!.Reset();
        }

        base.OnDisable();
    }

    /// <summary>One sees what the ship is heading for, and the hero, too, if he has to catch up first.</summary>
    private Vector3? FindMiddle()
    {
        Vector3 hero = Boots.Transform.Position;
        return new Vector3(MathF.Min(Ship.Position.X + LookAhead, hero.X + MostLookAhead), (2 * hero.Y + Ship.Position.Y) * 0.333f, 0);
    }

    private void ClearAsteroids()
    {
        asteroidPool.ForEach(static asteroid => asteroid.SceneObject.SetActive(false));
        touching.Clear();
        feared.Clear();
    }

    /// <summary>Everybody steers in turn.</summary>
    private void SwapSeats()
    {
        bool isManNext = pilotAstronaut == null ? Rng.Range(0, 2) == 0 : pilotAstronaut == femaleAstronaut;
        (pilotAstronaut, passengerAstronaut) = isManNext ? (maleAstronaut!, femaleAstronaut!) : (femaleAstronaut!, maleAstronaut!);
        passengerAstronaut.DragAndConnectAgent.RemoveFromPeg();
        pilotAstronaut.AttachToPeg(snapPeg_FrontSeat!);
        passengerAstronaut.AttachToPeg(snapPeg_BackSeat!);
        pilotAstronaut.SetSitting(true);
        passengerAstronaut.SetSitting(true);
        pilotAstronaut.SetHelmetActive(false);
        passengerAstronaut.SetHelmetActive(true);
    }

    private IEnumerator Cross()
    {
        SpaceShipIsInDanger = true;
        spaceShip!.TurnEngineOn();
        spaceShipBaseRotation = Ahead;
        Ship.SetParent(null);
        Ship.SetPositionAndRotation(Transform.Position with { Z = ShipDepth }, Ahead);
        var noise = new Noise.D2(10);
        bool hasMusic = false;
        float travelled = 0;
        while (true)
        {
            MoveShip(bobs: 1);
            if (!Hero.IsDragged && HasHero && IsUnderWay)
            {
                Escort(noise.Evaluate(elapsedTime % SecondsOfNoise / SecondsOfNoise));
                if (!hasMusic && tier + hitsOfShip > 0 && Boots.CurrentSpeed > 0.9f * maxSpaceShipSpeed)
                {
                    hasMusic = true;
                    Transform.Fire("play_action_music");
                }
            }
            else
            {
                Boots.SetMaxSpeed(defaultJetBootsMaxSpeed);
            }

            travelled += currentSpaceShipSpeed * Time.Delta;
            bool isBeginning = tier + hitsOfShip == 0;
            if (isBeginning && travelled > FirstSpacing && !TestIfRoundClear())
            {
                // As long as nothing has happened yet, new rocks come soon after the last ones have gone.
                travelled -= currentSpaceShipSpeed;
            }
            else if (travelled > (isBeginning ? FirstSpacing : asteroidSpacing) && TestIfRoundClear())
            {
                Log.Info($"TestMissionComplete: tier: {tier}, tierProgression.Length: {tierProgression.Length}");
                if (tier >= tierProgression.Length - 1)
                {
                    break;
                }

                NewAsteroidRound();
                travelled = 0;
            }

            LookAfterAsteroids();
            elapsedTime += Time.Delta;
            yield return null;
        }

        SpaceShipIsInDanger = false;
        yield return StartRoutine(EndMission());
    }

    /// <param name="bobs">How much it rocks on its way.</param>
    private void MoveShip(float bobs)
    {
        if (SpaceShipIsInDanger && !isLurching)
        {
            currentSpaceShipSpeed = MathF.Min(maxSpaceShipSpeed, currentSpaceShipSpeed + spaceShipAcceleration * Time.Delta);
        }

        Vector3 way = Vector3.Transform(Vector3.UnitZ, spaceShipBaseRotation) * currentSpaceShipSpeed
            + new Vector3(0, 0.5f * MathF.Cos(elapsedTime) * bobs, 0);
        Ship.Position += way * Time.Delta;
        Ship.Rotation = spaceShipBaseRotation * Rotations.About(Vector3.UnitZ, 6 * MathF.Cos(2 * (elapsedTime + 1)) * bobs);
        spaceShip!.SetEngineSpeedValue(currentSpaceShipSpeed / maxSpaceShipSpeed);
        UpdateMissionGOPosition();
    }

    /// <summary>Half a second ahead of it: there the picture is, and who measures how far the hero is from his mission.</summary>
    private void UpdateMissionGOPosition() =>
        Transform.Position = new Vector3(Ship.Position.X + currentSpaceShipSpeed * 0.5f, Ship.Position.Y, Transform.Position.Z);

    private bool TestIfRoundClear() => !asteroidPool.Exists(static asteroid => asteroid.SceneObject.ActiveSelf);

    /// <summary>He wanders about before its nose, where he hides nobody who sits in it.</summary>
    private void Escort(Vector2 wander)
    {
        Vector3 place = (Ship.Position with { Z = 0 }) + new Vector3(Nose + 0.3f * currentSpaceShipSpeed + wander.X, 1 + 3 * wander.Y, 0);
        Boots.SetDestination(place, forwardTiltMode: true);
        Hero.LookAhead(place + Lookout);
        float distance = Vector3.Distance(place, Boots.Transform.Position);
        float stop = Boots.StoppingDistance;

        // Whom it has left behind catches up before he is out of the picture.
        float topSpeed = defaultJetBootsMaxSpeed + (Boots.Transform.Position.X < Ship.Position.X ? CatchingUp : 0);
        Boots.SetMaxSpeed(Boots.Transform.Position.X > place.X
            ? maxSpaceShipSpeed
            : Math.Clamp(Utils.RemapValue(distance, stop, 6 * stop, maxSpaceShipSpeed, topSpeed), 0, topSpeed));
    }
}
