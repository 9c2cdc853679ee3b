using Quillotar;

namespace Mollips.ConstructorMinigame;

/// <summary>
/// Runs the building site: from the map of levels to a formation of outlines, which the player fills with blocks, to the toy that comes
/// of it, and back to the map. No block is ever moved into its outline: it counts where it comes to rest.
/// </summary>
public sealed class GameManager : BaseMinigameController
{
    /// <summary>How often the strip gets a block that is needed, 0 to 1.</summary>
    const float requiredBlockSpawnChance = 0.9f;

    const float blockScale = 1;
    const int repeatRewardAmount = 1;
    const float CelebrationScale = 1.25f;

    /// <summary>How far a block may lie from its outline, in units and in degrees.</summary>
    public float targetPrecision = 0.45f, targetRotationPrecision = 10;

    public required IReadOnlyList<BlockTemplate> blockList;
    public required SpriteRenderer targetFinalGraphicRenderer;

    /// <summary>The place of the formation; levels measure from here.</summary>
    public required Transform targetBlockParent;

    public required Template targetBlockTemplate;
    public required ConstructorInventory inventory;
    public required Dumpster dumpster;
    public required Bulldozer bulldozer;
    public required SceneObject mapUI, gameplayUI;
    public required Collider2D leftWallCollider, rightWallCollider;
    public required ConstructorWinUI winUI;

    /// <summary>Plays round the finished toy.</summary>
    public required Effect celebration;

    public SoundItem? backgroundMusic, blockSpawnSFX, levelCompleteSFX, levelWinSFX, uiClick;
    public LevelData? currentLevelData;

    /// <summary>All blocks in the world: those that stand fast, those that were placed, and those in the hand.</summary>
    public readonly List<Block> activeBlocks = [];

    /// <summary>Those that are switched off wait for the next level.</summary>
    public readonly List<TargetBlock> targetBlocks = [];

    /// <summary>For a level that has been won before.</summary>
    readonly CurrencyItem repeatCurrencyReward = new(Currencies.Star);

    readonly Dictionary<BlockType, BlockTemplate> blockDictionary = [];
    Action<bool>? onLevelComplete;

    /// <summary>What the outlines ask for, each kind once.</summary>
    List<BlockType> currentLevelBlockTypes = [];

    readonly List<Block> matched = [];

    public static GameManager? Instance { get => field.Living(); private set; }

    public MinigameState minigameState { get; set; }

    /// <summary>Something is being built, and nobody is about to leave.</summary>
    public bool IsBuilding => minigameState == MinigameState.InProgress && !IsLeaving;

    /// <summary>The iris moves: whoever taps now has tapped twice.</summary>
    public static bool IsScreenChanging => SceneTransitionManager.Instance is { State: not TransitionState.AnimateInDone };

    /// <summary>Builds a level behind the map, and then shows it.</summary>
    public void LoadLevel(LevelData levelData, Action<bool>? onLevelComplete)
    {
        SetUpLevel(levelData, onLevelComplete);
        SceneTransitionManager.Instance?.AnimateTransition(true, () =>
        {
            mapUI.SetActive(false);
            TryShowAd(() => SceneTransitionManager.Instance?.AnimateTransition(
                false, () => minigameState = MinigameState.InProgress));
        });
    }

    /// <summary>Everything as it was at the beginning of the level, at once.</summary>
    public void ResetLevel() => SetUpLevel(currentLevelData!, onLevelComplete);

    /// <summary>Back to the map.</summary>
    public void EndLevel(bool success)
    {
        if (IsScreenChanging) return;
        SoundManager.Play(uiClick);
        minigameState = MinigameState.Completed;
        TellResult(success);
        bulldozer.Owner.SetActive(false);
        bulldozer.Stop();
        SceneTransitionManager.Instance?.AnimateTransition(true, () =>
        {
            ClearLevel();
            mapUI.SetActive(true);
            winUI.Close();
            TryShowAd(static () => SceneTransitionManager.Instance?.AnimateTransition(false));
        });
    }

    /// <summary>Home, and what has been won is noted.</summary>
    public void ReturnToHouse(bool success)
    {
        if (minigameState == MinigameState.Completed && success) TellResult(success);
        ExitMiniGame();
    }

    /// <summary>An advert between two levels, where there are any. The game goes on in any case.</summary>
    public void TryShowAd(Action callback)
    {
        bool isDue = (int)(SavedData.total_play_time / 60) >= GlobalConstants.MINUTES_UNTIL_ADS_SHOWN
            && AdServices.CanShowAd(AdLocation.KEYWORD_BETWEEN_SCENES, skipNoFill: true);
        if (!isDue || !Adverts.Watch(AdLocation.KEYWORD_BETWEEN_SCENES, name: null, callback, callback)) callback();
    }

    public Block SpawnNewBlock(BlockType blockType, bool playSound)
    {
        Block block = blockDictionary[blockType].Template.Copy().Get<Block>()!;
        activeBlocks.Add(block);
        if (playSound) SoundManager.Play(blockSpawnSFX);
        return block;
    }

    public void SpawnNewInventoryBlock()
    {
        BlockType type = Chance.Range(0, 1f) < requiredBlockSpawnChance ? SelectRequiredBlockType() : SelectRandomBlockType();
        inventory.AddNewBlockToEnd(blockDictionary[type].Asset);
    }

    public void RemoveBlock(Block block) => activeBlocks.Remove(block);

    /// <summary>Whether the two look turned alike.</summary>
    public bool CompareBlockRotationSimilarity(Block block, TargetBlock targetBlock)
    {
        int repetition = block.GetShapeRepetitionRotation();
        float difference = MathF.Abs(Part(block.Transform) - Part(targetBlock.Transform)) * repetition;
        return difference < targetRotationPrecision || difference > repetition - targetRotationPrecision;

        float Part(Transform turned)
        {
            float turns = MathF.Round(turned.EulerAngles.Z) / repetition;
            return turns - MathF.Floor(turns);
        }
    }

    /// <summary>For developers: the level is won as it stands.</summary>
    public override void OnWinGame()
    {
        if (!IsBuilding) return;
        FindMatches();
        CompleteLevel(matched);
    }

    public override void Restart() => ResetLevel();

    public override void ExitMiniGame()
    {
        if (IsScreenChanging || !BeginLeaving(uiClick)) return;
        bulldozer.Stop();
        base.ExitMiniGame();
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;
        Instance = this;
        base.Wake();
        ViewShape.Changed += AdjustSideWallColliders;
        AdjustSideWallColliders();
    }

    protected override void Start()
    {
        base.Start();
        TouchControls.Instance?.SetInterface(new ConstructorTouchController(inventory, dumpster));
        SoundManager.Play(backgroundMusic, loop: true);
        winUI.SetSkin(Friend.Skin);
        foreach (BlockTemplate template in blockList) blockDictionary.Add(template.Asset.Type, template);
    }

    protected override void Update()
    {
        base.Update();
        if (IsBuilding && !bulldozer.triggeredSceneTransition) CheckGameCompletion();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ViewShape.Changed -= AdjustSideWallColliders;
    }

    void ClearLevel()
    {
        for (int i = activeBlocks.Count - 1; i >= 0; i--) activeBlocks[i].Owner.Destroy();
        activeBlocks.Clear();
        targetBlockParent.Owner.SetActive(true);
        targetBlockParent.Position = new Vector3(SiteTemplate.Middle, 0, 0);
        targetFinalGraphicRenderer.Owner.SetActive(false);
        foreach (TargetBlock outline in targetBlocks) outline.Owner.SetActive(false);
        inventory.ClearInventory();
    }

    /// <summary>The lowest empty outline asks first, unless the strip already has what it needs.</summary>
    BlockType SelectRequiredBlockType()
    {
        BlockType[] inStrip = inventory.GetInventoryBlockTypes();
        return targetBlocks
            .Where(outline => outline.Owner.IsActive && !outline.Completed && !inStrip.Contains(outline.blockType))
            .MinBy(static outline => outline.Transform.Position.Y)?.blockType ?? SelectRandomBlockType();
    }

    BlockType SelectRandomBlockType() => currentLevelBlockTypes[Chance.Range(0, currentLevelBlockTypes.Count)];

    TargetBlock GetAvailableTargetBlock()
    {
        TargetBlock? outline = targetBlocks.Find(static outline => !outline.Owner.IsActive);
        if (outline is null) targetBlocks.Add(outline = targetBlockTemplate.Copy(targetBlockParent.Owner).Get<TargetBlock>()!);
        outline.Owner.SetActive(true);
        outline.SetCompleted(false);
        return outline;
    }

    void CheckGameCompletion()
    {
        if (activeBlocks.Count > 0 && FindMatches()) CompleteLevel(matched);
    }

    /// <summary>The formation swells, becomes its toy, and is paid.</summary>
    void CompleteLevel(List<Block> matchedBlocks)
    {
        if (minigameState == MinigameState.Completed) return;
        minigameState = MinigameState.Completed;
        gameplayUI.SetActive(false);
        dumpster.Owner.SetActive(false);
        bulldozer.Owner.SetActive(false);
        bulldozer.Stop();
        foreach (Block block in activeBlocks)
        {
            if (!matchedBlocks.Contains(block)) block.Owner.SetActive(false);
        }

        foreach (Block block in matchedBlocks)
        {
            // From now on it is a picture, which grows with the others.
            block.SetStatic(false);
            block.GetRigidBody().Enabled = false;
            block.Transform.SetParent(targetBlockParent);
        }

        // The player may close the game before the toy stands, or instead of choosing a way on.
        Pay();
        SoundManager.Play(levelCompleteSFX);
        ShowToy(currentLevelData!);
        const float Swelling = 1;
        Vector3 size = targetBlockParent.LocalScale;
        Tween.Scale(targetBlockParent, size * CelebrationScale, Swelling).Ease(Ease.QuarticIn).Then(() =>
        {
            Tween.MoveX(targetBlockParent, SiteView.MiddleOfToy(currentLevelData!), Swelling).Ease(Ease.QuadraticOut);
            Tween.Scale(targetBlockParent, size, Swelling).Ease(Ease.QuadraticOut).Then(ShowWin);
        });
    }

    void AdjustSideWallColliders()
    {
        Camera camera = Camera.Main!;
        Place(leftWallCollider, 0);
        Place(rightWallCollider, 1);
        BringBack(camera.View);

        void Place(Collider2D wall, float edge)
        {
            float beyond = wall.WorldBounds.Size.X * (edge - 0.5f);
            wall.Transform.Position = camera.FromViewport(new Vector3(edge, 0.5f, 0)) with { Z = 0 } + new Vector3(beyond, 0, 0);
        }
    }

    /// <summary>Blocks that a narrower window has left outside fall in again from above.</summary>
    void BringBack(in Bounds view)
    {
        const float Apart = 2.6f;
        float height = view.Max.Y;
        foreach (Block block in activeBlocks)
        {
            Vector3 place = block.Transform.Position, half = block.GetBounds().Size / 2;
            float x = Math.Clamp(place.X, view.Min.X + half.X, view.Max.X - half.X);
            if (MathF.Abs(x - place.X) > half.X) block.Transform.Position = new Vector3(x, height += Apart, 0);
        }
    }

    void SetUpLevel(LevelData levelData, Action<bool>? whenComplete)
    {
        ClearLevel();
        currentLevelData = levelData;
        onLevelComplete = whenComplete;
        dumpster.Owner.SetActive(true);
        bulldozer.Owner.SetActive(true);
        currentLevelBlockTypes = [.. levelData.activeBlocks.Select(static record => record.type).Distinct()];
        foreach (TargetBlockData record in levelData.activeBlocks)
        {
            TargetBlock outline = GetAvailableTargetBlock();
            outline.blockType = record.type;
            outline.renderer.Sprite = blockDictionary[record.type].Asset.outlineSprite;
            outline.Transform.LocalScale = new Vector3(blockScale, blockScale, 1);
            Put(outline.Transform, record);
        }

        foreach (TargetBlockData record in levelData.staticBlocks)
        {
            Block block = SpawnNewBlock(record.type, playSound: false);
            block.Transform.SetParent(targetBlockParent);
            Put(block.Transform, record);
            block.SetStatic(changeColor: true);
        }

        for (int i = 0; i < inventory.InventoryItemAmount; i++) SpawnNewInventoryBlock();
        gameplayUI.SetActive(true);

        static void Put(Transform thing, TargetBlockData record)
        {
            thing.LocalPosition = record.position;
            thing.EulerAngles = record.rotation;
        }
    }

    /// <summary>Gives every outline its colour, and tells whether all are filled.</summary>
    bool FindMatches()
    {
        matched.Clear();
        bool areAllFilled = true;
        foreach (TargetBlock outline in targetBlocks)
        {
            if (!outline.Owner.IsActive) continue;
            Block? block = FindMatch(outline);
            outline.SetCompleted(block is not null);
            if (block is null) areAllFilled = false;
            else matched.Add(block);
        }

        return areAllFilled;
    }

    Block? FindMatch(TargetBlock outline)
    {
        Vector2 place = outline.Transform.Position.XY();
        foreach (Block block in activeBlocks)
        {
            if (block.Type == outline.blockType && block.IsIdle
                && Vector2.Distance(block.Transform.Position.XY(), place) < targetPrecision
                && CompareBlockRotationSimilarity(block, outline))
            {
                return block;
            }
        }

        return null;
    }

    void ShowToy(LevelData level)
    {
        const float Popping = 0.4f;
        Transform toy = targetFinalGraphicRenderer.Transform;
        targetFinalGraphicRenderer.Sprite = level.finalTargetGraphic;
        toy.LocalPosition = level.finalTargetGraphicPos;
        toy.LocalScale = Vector3.Zero;
        toy.Owner.SetActive(true);
        Tween.Scale(toy, level.finalTargetGraphicScale, Popping).Ease(Ease.BackOut).Then(StraightenBlocks);
        celebration.Play();
    }

    /// <summary>Pictures in the exact places take over from the blocks: none peeks out behind the toy.</summary>
    void StraightenBlocks()
    {
        foreach (Block block in activeBlocks) block.Owner.SetActive(false);
        foreach (TargetBlock outline in targetBlocks)
        {
            outline.renderer.Sprite = blockDictionary[outline.blockType].Asset.blockSprite;
            outline.SetCompleted(false);
        }
    }

    void Pay()
    {
        LevelData level = currentLevelData!;
        bool isRepeated = level.levelState == LevelState.Completed;
        CurrencyItem currency = isRepeated ? repeatCurrencyReward : level.rewardCurrency;
        int amount = isRepeated ? repeatRewardAmount : level.rewardAmount;
        CurrencyManager.Instance?.ChangeCurrency(currency.name, amount, false);
        winUI.SetReward(currency.Sprite, amount);
        TellResult(success: true);
    }

    void ShowWin()
    {
        SoundManager.Play(levelWinSFX);
        winUI.Open();
    }

    void TellResult(bool success)
    {
        Action<bool>? tell = onLevelComplete;
        onLevelComplete = null;
        tell?.Invoke(success);
    }
}
