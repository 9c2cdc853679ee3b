namespace Mollips.PetsRacing;

/// <summary>The player's runner. Buttons, swipes and arrow keys make it leap.</summary>
public sealed class PlayerMollip : Mollip
{
    /// <summary>Seconds that it waits at the end of its platform before the platform slows down, so that others can catch up.</summary>
    const float timeToHelp = 5;

    /// <summary>How many screen points make a swipe.</summary>
    const float SwipeLength = 60;

    const float HelpfulBrake = 0.4f;

    float jumpTimer, restTime = float.PositiveInfinity;

    /// <summary>Where the finger went down; none as long as only one from before the race is down.</summary>
    Vector2? startPosition;

    JumpDirection buttonRegisteredJump = JumpDirection.NONE, swipeRegisteredJump = JumpDirection.NONE;

    /// <summary>It has not leapt for a while.</summary>
    public bool IsResting => restTime > timeToHelp;

    /// <summary>Out of the water again.</summary>
    public void Restart(Platform platform)
    {
        ComeBack(Emotion.Positive);
        AttachToPlatform(platform, new Vector2(0, platform.offset), instant: true, JumpDirection.DOWN);
        gameManager.RespawnEnemies();
    }

    public void OnPickUpCoin() => gameManager.OnPickUpCoin();

    protected override void Wake()
    {
        base.Wake();
        HandleImageGO = SceneObject.Find("HandlePlayer");
        Bind("UpArrow", JumpDirection.UP);
        Bind("UpClickableArea", JumpDirection.UP);
        Bind("DownArrow", JumpDirection.DOWN);
        Bind("DownClickableArea", JumpDirection.DOWN);
        gameManager.vCam.Follow = Transform;
    }

    protected override void Start() => animationsController.SetEmotion(Emotion.Positive);

    protected override void Update()
    {
        base.Update();
        PrimaryPointer pointer = Input.Pointer;
        if (pointer.IsPressed) startPosition = pointer.Position;
        if (gameEnded) return;
        if (gameManager.gameStarted && !gameManager.gamePaused) restTime += Time.Delta;
        Help();
        if (canJump && pointer.IsReleased && startPosition is { } start) EndSwipe(pointer.Position.Y - start.Y);
        animationsController.LookAt(Transform.Position + new Vector3(3, 0, 0));
    }

    protected override void LateUpdate()
    {
        JumpDirection direction = swipeRegisteredJump != JumpDirection.NONE ? swipeRegisteredJump : buttonRegisteredJump;
        swipeRegisteredJump = buttonRegisteredJump = JumpDirection.NONE;
        if (direction != JumpDirection.NONE)
        {
            restTime = jumpTimer = 0;
            TryJump(direction);
        }

        if (Input.IsPressed(Key.Up)) OnPressButton(JumpDirection.UP);
        else if (Input.IsPressed(Key.Down)) OnPressButton(JumpDirection.DOWN);
    }

    /// <summary>Above the last lane the buttons would hide it.</summary>
    protected override void OnMollipFail()
    {
        base.OnMollipFail();
        gameManager.EnableControls(false);
    }

    protected override void OnMollipLose()
    {
        Log.Info("PLAYER Mollip Lost");
        gameManager.OnLoseGame();
    }

    protected override void OnMollipWin()
    {
        base.OnMollipWin();
        gameManager.boosterController.DisableActiveBooster(Boosters.Paddle);
        gameManager.EndGame(win: true);
        levelGenerator.SpeedUpEnemies();
    }

    void OnPressButton(JumpDirection direction)
    {
        if (!canJump || isJumping || gameManager.gamePaused) return;
        gameManager.racingUI.ClickedMoveButton();
        if (!gameEnded) buttonRegisteredJump = direction;
    }

    void Bind(string button, JumpDirection direction) => SceneObject.Find(button)!.Add(new Tap(() => OnPressButton(direction)));

    void Help()
    {
        if (!gameManager.gameStarted || gameManager.gamePaused || !IsAboard || !IsAtTheEndOfPlatform()) return;
        jumpTimer += Time.Delta;
        if (jumpTimer < timeToHelp) return;
        jumpTimer = 0;
        if (!gameManager.racingUI.buttonsClicked) gameManager.CallHint();
        currentPlatform!.moveSpeed = MathF.Max(0, currentPlatform.moveSpeed - HelpfulBrake);
    }

    void EndSwipe(float way)
    {
        if (isJumping || gameManager.gamePaused) return;
        if (MathF.Abs(way) > SwipeLength) gameManager.racingUI.ClickedMoveButton();
        if (way > SwipeLength) swipeRegisteredJump = JumpDirection.UP;
        else if (way < -SwipeLength) swipeRegisteredJump = JumpDirection.DOWN;
    }

    /// <summary>A finger that has swiped over a button has not pressed it, whoever else is still down.</summary>
    sealed class Tap(Action press) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer)
        {
            float way = MathF.Abs(pointer.Position.Y - pointer.PressPosition.Y);
            if (way <= SwipeLength && pointer.Button == MouseButton.Left) press();
        }
    }
}
