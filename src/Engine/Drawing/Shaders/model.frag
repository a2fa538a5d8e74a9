const int Metal = 1, Face = 2, Glow = 4, NoRim = 8;

in vec3 toEye;
in vec3 facing;
in vec3 at;
in vec3 albedo;
in vec3 grain;
flat in int look;
out vec4 result;

#ifdef SHADOW
in vec3 inShadow;
uniform sampler2DShadow shadowMap;
#endif
#if defined(LAMPS) && defined(HARD)
in vec3 fromLamps;
#endif
#ifdef PICTURE
in vec2 uv;
uniform sampler2D picture;
#endif
#if defined(GLASS) || defined(SKY)
uniform float glass;        // its alpha
#endif
#ifdef GLASS
in float cover;
#endif

float sunlight()
{
#if defined(SHADOW) && defined(SOFT)
    const vec2 texel = vec2(1.0 / 2048);
    return .25 * (texture(shadowMap, inShadow + vec3(vec2(-.7, -.4) * texel, 0)) + texture(shadowMap, inShadow + vec3(vec2(.4, -.7) * texel, 0))
        + texture(shadowMap, inShadow + vec3(vec2(.7, .4) * texel, 0)) + texture(shadowMap, inShadow + vec3(vec2(-.4, .7) * texel, 0)));
#elif defined(SHADOW)
    return texture(shadowMap, inShadow);
#else
    return 1.0;
#endif
}

void main()
{
    vec3 base = albedo;
    float alpha = 1, painted = 0;
#ifdef PICTURE
    vec4 paint = texture(picture, uv);
    if ((look & Face) != 0)
    {
        base = base * (1 - paint.a) + paint.rgb;    // laid over the skin
        painted = paint.a * .35;
    }
    else
        base *= paint.rgb + (1 - paint.a);
    alpha = paint.a;
#endif

#ifdef SKY
#ifdef EFFECTS
    vanish(grain);
#endif
    result = vec4(base, 1) * glass;
#else
    vec3 n = normalize(facing);
#ifdef DOUBLE
    if (!gl_FrontFacing)
        n = -n;
#endif
    float distance = length(toEye);
    vec3 view = toEye / distance;
    float sunny = dot(n, sun.xyz);
    float free = 1;
    vec3 shine = sunColor.rgb;
    if ((look & Face) != 0)
    {
        sunny = sunny * .62 + .34;
        shine = max(shine, shine.b * vec3(.98, .91, 0));    // in a cold light skin would look ill
    }
    else if (sunny > -.03)
        free = sunlight();

    float lit = max(smoothstep(-.03, .10, sunny) * free, painted);
    vec3 dark = base * shade.rgb * mix(under.rgb, vec3(1), smoothstep(-.6, .7, n.y));
    vec3 c = mix(dark, base * shine, lit) + base * shine * (.1 * smoothstep(.60, .74, sunny) * free);

#ifdef METAL
    if ((look & Metal) != 0)
    {
        float up = reflect(-view, n).y;
        c *= mix(.80, 1.04, smoothstep(-.55, .55, up));
        c *= 1 - .16 * (1 - smoothstep(-.12, .02, up)) * smoothstep(-.55, -.30, up);
        c += .15 * smoothstep(.10, .16, up) * (1 - smoothstep(.42, .50, up)) * mix(.35, 1, lit);
        c += sunColor.rgb * (.3 * smoothstep(.90, .94, dot(normalize(view + sun.xyz), n)) * free);
    }
#endif

#if defined(LAMPS) && defined(SOFT)
    c += base * lamplight(at, n);
#elif defined(LAMPS)
    c += base * fromLamps;
#endif

    if ((look & NoRim) == 0)
    {
        float edge = smoothstep(.62, .80, 1 - max(dot(n, view), 0)) * smoothstep(-.25, .45, dot(n, rimFrom.xyz));
        c = mix(c, c * .45 + rim.rgb * .75, edge * rim.w);
    }
    float glow = (look & Glow) != 0 ? 1 : 0;
    c = mix(c, base, glow);

#ifdef EFFECTS
    float burning = vanish(grain);
    c = mix(c, vec3(dot(c, vec3(.30, .59, .11))), effects.y) + emission.rgb;
    c = mix(c, vec3(1, .84, .45), burning);
#endif
    c = mix(c, fog.rgb, clamp((distance - fogRange.x) * fogRange.y, 0, 1) * fog.w * (1 - glow * .5));
#ifdef GLASS
    alpha *= glass * cover;
    result = vec4(c * alpha, alpha * (1 - glow));     // what glows adds its light
#else
    result = vec4(c, 1);
#endif
#endif
}
