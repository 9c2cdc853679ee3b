namespace Tests;

public sealed class GraphTests : FreshWorld
{
    readonly List<string> told = [];

    [Fact]
    public void A_flow_waits_at_a_slow_node_and_its_values_end_there()
    {
        Graph graph = new();
        Giver giver = new();
        Slow slow = new();
        Teller early = Tell("early", flow => flow.Graph.Graph.Get("kept")), late = Tell("late", _ => "lost");
        SetVariable keep = new("kept", giver.Value);
        graph.Start.ConnectTo(giver.Input);
        giver.Output.ConnectTo(keep.Input);
        keep.Output.ConnectTo(early.Input);
        early.Output.ConnectTo(slow.Input);
        slow.Output.ConnectTo(late.Input);
        late.What.ConnectTo(giver.Value);
        GraphRunner runner = Run(graph);
        Assert.Equal(["early 5"], told);

        // What a flow has been given is gone with it, what a variable keeps is not.
        slow.GoOn(runner);
        Assert.Equal(["early 5"], told);
        late.What.ConnectTo(flow => flow.Graph.Graph.Get("kept"));
        slow.GoOn(runner);
        Assert.Equal(["early 5", "late 5"], told);
    }

    [Fact]
    public void A_fault_ends_one_branch_and_a_graph_that_is_gone_does_nothing()
    {
        Graph graph = new();
        Sequence branches = new();
        Teller broken = new(told), good = Tell("good", _ => 1);
        branches.AddBranch().ConnectTo(broken.Input);
        branches.AddBranch().ConnectTo(good.Input);
        graph.On("go").ConnectTo(branches.Input);
        GraphRunner runner = Run(graph);
        runner.Raise("go");
        runner.Raise("nobody listens");
        Assert.Equal(["good 1"], told);
        runner.Owner.Destroy();
        runner.Raise("go");
        Assert.Equal(["good 1"], told);
    }

    [Fact]
    public void An_object_stands_for_what_it_carries_and_the_other_way_round()
    {
        SceneObject thing = new("thing");
        GraphRunner part = thing.Add(new GraphRunner(new Graph()));
        Graph graph = new();
        Taker taker = new();
        taker.Part.ConnectTo(thing);
        taker.Whole.ConnectTo(part);
        graph.Start.ConnectTo(taker.Input);
        Run(graph);
        Assert.Same(part, taker.TakenPart);
        Assert.Same(thing, taker.TakenWhole);
    }

    static GraphRunner Run(Graph graph)
    {
        SceneObject owner = new("graph", active: false);
        GraphRunner runner = owner.Add(new GraphRunner(graph));
        owner.SetActive(true);
        Wait(0.1f);
        return runner;
    }

    Teller Tell(string name, Func<Flow, object?> what)
    {
        Teller teller = new(told) { Name = name };
        teller.What.ConnectTo(what);
        return teller;
    }

    sealed class Giver : Node
    {
        public ControlInput Input => Port<ControlInput>("In");

        public ControlOutput Output => Port<ControlOutput>("Out");

        public ValueOutput<int> Value => Port<ValueOutput<int>>("Value");

        protected override void Definition()
        {
            ControlOutput output = AddControlOutput("Out");
            ValueOutput<int> value = AddValueOutput<int>("Value");
            AddControlInput("In", flow =>
            {
                value.Write(flow, 5);
                return output;
            });
        }
    }

    sealed class Slow : Node
    {
        public ControlInput Input => Port<ControlInput>("In");

        public ControlOutput Output => Port<ControlOutput>("Out");

        public void GoOn(GraphRunner graph) => graph.Trigger(Output);

        protected override void Definition()
        {
            AddControlInput("In", static _ => null);
            AddControlOutput("Out");
        }
    }

    sealed class Teller(List<string> told) : Node
    {
        public string Name { get; init; } = "";

        public ControlInput Input => Port<ControlInput>("In");

        public ControlOutput Output => Port<ControlOutput>("Out");

        public ValueInput<int> What => Port<ValueInput<int>>("What");

        protected override void Definition()
        {
            ControlOutput output = AddControlOutput("Out");
            ValueInput<int> what = AddValueInput<int>("What");
            AddControlInput("In", flow =>
            {
                told.Add($"{Name} {what.Read(flow)}");
                return output;
            });
        }
    }

    sealed class Taker : Node
    {
        public ControlInput Input => Port<ControlInput>("In");

        public ValueInput<GraphRunner> Part => Port<ValueInput<GraphRunner>>("Part");

        public ValueInput<SceneObject> Whole => Port<ValueInput<SceneObject>>("Whole");

        public GraphRunner? TakenPart { get; private set; }

        public SceneObject? TakenWhole { get; private set; }

        protected override void Definition()
        {
            AddValueInput<GraphRunner>("Part");
            AddValueInput<SceneObject>("Whole");
            AddControlInput("In", flow =>
            {
                (TakenPart, TakenWhole) = (Part.Read(flow), Whole.Read(flow));
                return null;
            });
        }
    }
}
