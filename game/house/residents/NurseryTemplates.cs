using static Mollips.CreatureParts;

namespace Mollips;

/// <summary>Builds eggs and babies.</summary>
public static class NurseryTemplates
{
    public static Template Egg { get; } = new("egg", () =>
    {
        SceneObject egg = new("");
        egg.Transform.LocalScale = new Vector3(BabySize);
        egg.Add(new SkeletonRenderer("egg"));
        BoxCollider collider = egg.Add(new BoxCollider { Centre = new Vector3(0, 7, 0), Size = new Vector3(13, 15, 3), IsTrigger = true });
        egg.Add(new Landing { Area = new Rect(-7.5f, -9, 15, 24) });
        AddBubble(egg, BabySize);
        egg.Add(new Egg
        {
            eggIdle01 = Play("idle01"),
            eggIdle02 = Play("crack01"),
            eggIdle03 = Play("ready01"),
            eggHatchFadeOut = Play("hatchOut01"),
            eggHatchFadeIn = Play("hatchIn01"),
            clickParticleTemplate = Effects.Cracked,
            FinishExplosionParticleTemplate = Effects.Hatching,
            crackSounds = Sounds.AllTakes("egg_crack"),
            readyToHatchSounds = Sounds.AllTakes("egg_wiggle"),
            clickSound = Sounds.Effect("egg_tap"),
            timer = CountdownTemplate.ForAnimal(
                egg, 0.52f / BabySize, [new(0, -6.5f, -1), new(0, -6.5f, -1), new(0, -6.5f, -1), new(0, -9.5f, -1)]),
            mainCollider = collider,
            shadowTemplate = ShadowController.OfSize(BabySize),
        });
        return egg;

        static AnimationReference Play(string name) => new("egg", "egg/" + name);
    });

    public static Template Baby { get; } = new("baby", () =>
    {
        SceneObject baby = new("") { Layer = GameLayers.Animal };
        baby.Transform.LocalScale = new Vector3(BabySize);
        SkeletonRenderer figure = baby.Add(new SkeletonRenderer("creature"));

        // Wide enough for a small hand with a bottle, down into the cloud.
        baby.Add(new BoxCollider { Centre = new Vector3(0, 5, 0), Size = new Vector3(16, 24, 3), IsTrigger = true });
        AddBubble(baby, BabySize);
        baby.Add(new Baby
        {
            eyeController = AddEyes(baby, figure),
            growParticleTemplate = Effects.Hatched,
            hungryEmoticon = Emoticons.Milk,
            sleepyEmoticon = Emoticons.Sleep,
            growUpEmoticon = Emoticons.Grow,
            GrowSound = Sounds.Effect("pet_grow"),
            hatchedHelloSound = Sounds.Effect("pet_hello"),
            hatchedWave1Sound = Sounds.Effect("pet_wave"),
            hatchedWave2Sound = Sounds.Effect("pet_wave"),
            eatStart = Sounds.Effect("pet_eat_start"),
            eat = Sounds.Effect("pet_eat"),
            eatEnd = Sounds.Effect("pet_eat_end"),
            sleepStart01 = Sounds.Effect("pet_yawn"),
            sleep01 = Sounds.Effect("pet_snore_small"),
            sleep02 = Sounds.Effect("pet_snore_small"),
            sleepEnd01 = Sounds.Effect("pet_wake"),
            hungry01 = Sounds.AllTakes("pet_hungry"),
            hungry02 = Sounds.AllTakes("pet_hungry"),
            readyToGrow = Sounds.AllTakes("pet_ready"),
            giggles = Sounds.AllTakes("pet_wave"),
            shadowTemplate = ShadowController.OfSize(BabySize),
        });
        baby.Add(new DepthScaler { scaleMultiplier = BabySize });
        return baby;
    });
}
